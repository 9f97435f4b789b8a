import { executeAction } from './executeAction';

export function useExecuteAction(): { executeAction: typeof executeAction } {
  return { executeAction };
}
