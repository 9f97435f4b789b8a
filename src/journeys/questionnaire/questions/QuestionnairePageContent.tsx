/*
 * Picks the component for a question by its `type` and hands it the props of the page, with
 * `question` narrowed to that type.
 */
import { InfoQuestion } from './InfoQuestion';
import { MultipleSelectQuestion } from './MultipleSelectQuestion';
import type { QuestionProps } from './questionProps';
import { SingleSelectQuestion } from './SingleSelectQuestion';
import { TextQuestion } from './TextQuestion';

/** A question with the means to answer it. */
export function QuestionnairePageContent({ question, ...props }: QuestionProps) {
  switch (question.type) {
    case 'single':
      return <SingleSelectQuestion {...props} question={question} />;
    case 'multiple':
      return <MultipleSelectQuestion {...props} question={question} />;
    case 'text':
      return <TextQuestion {...props} question={question} />;
    case 'info':
      // An info page takes no answer, so it gets the content without the props for answering.
      return <InfoQuestion content={question.content} />;
  }
}
