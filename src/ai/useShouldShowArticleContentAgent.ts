/**
 * Whether the assistant is offered for the article at `address`, on a page that was opened at `openedAddress`. The app
 * has no assistants yet, so none is.
 */
export function useShouldShowArticleContentAgent(_address?: string, _openedAddress?: string): { data?: boolean } {
  return {};
}
