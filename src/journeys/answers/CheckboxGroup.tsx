import { AnswerOption, type CustomTexts } from './AnswerOption';

export interface CheckboxItem {
  key: string;
  label: string;
  allowCustomText?: boolean;
}

interface Props extends CustomTexts {
  items: readonly CheckboxItem[];
  selectedKeys: readonly string[];
  /** Told whether the choice was ticked before the press. */
  onSelect: (key: string, wasSelected: boolean) => void;
  itemRootTestID?: string;
  /** Ignores presses while an answer is on its way. */
  pendingQuery?: boolean;
}

/** Several choices. What is ticked is for the caller to say. */
export function CheckboxGroup(props: Props) {
  const { items, selectedKeys, onSelect, itemRootTestID = 'CheckboxGroupItem', pendingQuery = false, ...texts } = props;
  return items.map(({ key, label, allowCustomText }, index) => {
    const isSelected = selectedKeys.includes(key);
    return (
      <AnswerOption
        key={key}
        {...texts}
        kind="checkbox"
        answerKey={key}
        label={label}
        isSelected={isSelected}
        allowCustomText={allowCustomText}
        pendingQuery={pendingQuery}
        onPress={() => onSelect(key, isSelected)}
        testIDRoot={`${itemRootTestID}${index}`}
      />
    );
  });
}
