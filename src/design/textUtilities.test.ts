import { capitalizeAnnotation, processText, titleCase } from './textUtilities';

it('joins broken lines and narrows blanks', () => {
  expect(processText('  Phase 2\r\nstudy   of X \n')).toBe('Phase 2study of X');
});

it.each([
  ['her2+ breast cancer', 'HER2+ Breast Cancer'],
  ['brca1/2 carrier', 'BRCA1/2 Carrier'],
  ['Her2+', 'Her2+'],
  ['', ''],
])('writes the annotation "%s" as "%s"', (annotation, label) => {
  expect(capitalizeAnnotation(annotation)).toBe(label);
});

it('raises only the first letter for title case', () => {
  expect(titleCase('two words')).toBe('Two words');
});
