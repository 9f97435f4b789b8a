import { CUSTOM, type SymptomDefinition, type SymptomId } from '../symptomSections';
import type { SymptomSelection } from '../userSymptomsService';

export interface SelectionState {
  selectedItems: ReadonlyMap<SymptomId, SymptomSelection>;
  /** Nothing until the person has typed a name for their own symptom. */
  customName?: string;
}

type Details = Pick<SymptomSelection, 'severity' | 'note' | 'images'>;

export type SelectionAction =
  | { type: 'toggled'; definition: SymptomDefinition }
  | { type: 'described'; id: SymptomId; details: Details }
  | { type: 'severityPressed'; id: SymptomId; severity: number }
  | { type: 'named'; name: string }
  | { type: 'cleared' };

export const NOTHING_SELECTED: SelectionState = { selectedItems: new Map() };

const UNNAMED = 'Other...';

export function changeSelection(state: SelectionState, action: SelectionAction): SelectionState {
  switch (action.type) {
    case 'toggled':
      return toggleItem(state, action.definition);
    case 'described':
      return describe(state, action.id, action.details);
    case 'severityPressed': {
      const { severity } = state.selectedItems.get(action.id) ?? {};
      return describe(state, action.id, { severity: severity === action.severity ? undefined : action.severity });
    }
    case 'named':
      return { ...state, customName: action.name.trim() };
    case 'cleared':
      return NOTHING_SELECTED;
  }
}

/** What was told about a symptom goes when it is taken off the list. */
function toggleItem({ selectedItems, customName }: SelectionState, { id, label, symptom_key }: SymptomDefinition): SelectionState {
  const items = new Map(selectedItems);
  if (!items.delete(id)) items.set(id, { id, label, symptom_key });
  return { selectedItems: items, customName: id === CUSTOM ? undefined : customName };
}

function describe(state: SelectionState, id: SymptomId, details: Details): SelectionState {
  const item = state.selectedItems.get(id);
  return item ? { ...state, selectedItems: new Map(state.selectedItems).set(id, { ...item, ...details }) } : state;
}

/** The chosen symptoms as they are sent: in the order of the catalogue's numbers, the person's own last. */
export function selectionsOf({ selectedItems, customName = UNNAMED }: SelectionState): SymptomSelection[] {
  const position = (id: SymptomId) => (id === CUSTOM ? Infinity : id);
  return [...selectedItems.values()]
    .sort((one, other) => (position(one.id) < position(other.id) ? -1 : 1))
    .map((item) => (item.id === CUSTOM ? { ...item, label: customName } : item));
}
