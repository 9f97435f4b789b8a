/*
 * Lists buttons that open a questionnaire by its name through the `QuestionnaireLoader` route.
 */
import { useNavigation } from '@react-navigation/native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';

import { InternalPage } from './InternalPage';

/** Route "QuestionnaireInternalTools". */
export function QuestionnaireInternalTools() {
  return (
    <InternalPage testID="QuestionnaireInternalTools" navBarTitle="Questionnaire Internal Tools" disableTopPadding>
      <NavToQuestionnaireButton
        buttonText="Breast Metastatic Line of Therapy"
        questionnaireName="breast_metastatic_line_of_therapy"
      />
    </InternalPage>
  );
}

/**
 * The name is both the route parameter and the button's test ID, so a further questionnaire needs
 * just another instance with its own name; the text is only for reading.
 */
function NavToQuestionnaireButton({ buttonText, questionnaireName }: { buttonText: string; questionnaireName: string }) {
  const { navigate } = useNavigation();
  return (
    <PrimaryButton fullWidth testID={questionnaireName} onPress={() => navigate('QuestionnaireLoader', { questionnaireName })}>
      {buttonText}
    </PrimaryButton>
  );
}
