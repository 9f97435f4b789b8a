import { BodyLarge } from '#/design/typography';

/** Stands in an empty list. */
export function NothingYet({ text }: { text: string }) {
  return (
    <BodyLarge disabled style={{ marginVertical: 24, textAlign: 'center' }}>
      {text}
    </BodyLarge>
  );
}
