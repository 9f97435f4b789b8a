import { View } from 'react-native';

import { DateTimePicker } from '#/design/forms/DateTimePicker';

import { AnswerOption, type CustomTexts } from './AnswerOption';

export interface RadioItem {
  key: string;
  text: string;
  allowCustomText?: boolean;
  /** Asks for a date along with the choice: "date" with the time of day, "monthAndYear" without. */
  type?: 'date' | 'monthAndYear';
}

interface Props extends CustomTexts {
  items: readonly RadioItem[];
  selectedKey?: string | null;
  onSelect: (key: string) => void;
  onDatetimeSelected?: (key: string, date: Date) => void;
  dateTimeAnswers?: Readonly<Record<string, Date | string | undefined>>;
  /** Ignores presses while an answer is on its way. */
  pendingQuery?: boolean;
}

const PICKER_MODES = { date: 'datetime', monthAndYear: 'date' } as const;

/** One choice. Which one is chosen is for the caller to say. */
export function RadioGroup(props: Props) {
  const { items, selectedKey, onSelect, onDatetimeSelected, dateTimeAnswers, pendingQuery = false, ...texts } = props;
  return (
    <View role="radiogroup">
      {items.map(({ key, text, allowCustomText, type }, index) => {
        const testIDRoot = `SingleSelectQuestionOption${index}`;
        return (
          <AnswerOption
            key={key}
            {...texts}
            kind="radio"
            answerKey={key}
            label={text}
            isSelected={key === selectedKey}
            allowCustomText={allowCustomText}
            pendingQuery={pendingQuery}
            onPress={() => onSelect(key)}
            testIDRoot={testIDRoot}
          >
            {type ? (
              <DateTimePicker
                mode={PICKER_MODES[type]}
                initialDateTime={dateTimeAnswers?.[key]}
                initialPlaceholderText={dateTimeAnswers?.[key] ? undefined : 'Choose a date'}
                dateTimeSelectedCallback={(date) => onDatetimeSelected?.(key, date)}
                callbackOnCancel={false}
                disabled={pendingQuery}
                testIDRoot={`${testIDRoot}DatePicker`}
              />
            ) : null}
          </AnswerOption>
        );
      })}
    </View>
  );
}
