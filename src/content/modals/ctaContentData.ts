import { action, anything, color, number, record, style, text, type Reader } from '#/base/readers';

const button = record({ buttonText: text, onPressAction: action });

const fields = record({
  /** What kind it is, and which: both go back to the server when it is dismissed. */
  variant: text,
  modalKey: text,
  /** In which sessions the server shows it; only staff read this. */
  sessionVisibility: anything,
  title: text,
  bodyMarkdown: text,
  /** Of the type "url" a picture, of the type "chip" a coloured label. */
  iconData: record({
    type: text,
    iconUrl: text,
    iconSize: number,
    chipText: text,
    chipColor: color,
    chipTextColor: color,
    chipPaddingVertical: number,
    chipPaddingHorizontal: number,
    chipBorderRadius: number,
  }),
  primaryButton: button,
  secondaryButton: button,
  customStyles: record({ contentContainer: style, header: style, bodyContainer: style, buttonsContainer: style }),
});

type Fields = NonNullable<ReturnType<typeof fields>>;

/** A call to action that the server has written; features of the app write some themselves. */
export type CtaContentData = Fields & Required<Pick<Fields, 'primaryButton'>>;

/** Nothing without a button: nobody could leave it. */
export const ctaContentData: Reader<CtaContentData> = (value) => {
  const { primaryButton, ...content } = fields(value) ?? {};
  return primaryButton?.buttonText ? { ...content, primaryButton } : undefined;
};
