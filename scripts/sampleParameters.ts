/**
 * What screens are opened with for a picture, where they need something to show. A name with a dot is one more picture
 * of the route before the dot.
 */
export function sampleParameters(origin: string): Partial<Record<string, Record<string, unknown>>> {
  const question = (questionType: string, title: string, settings: object) => ({
    stepKey: 'sample',
    sectionKey: 'personalInfo',
    cancelAction: { type: 'resetToHome' },
    questionType,
    title,
    ...settings,
  });
  const options = ['On my phone', 'By email', 'Not at all'].map((text) => ({ key: text, text }));
  const article = { uri: `${origin}/site/webinars/` };
  const diagnosis = { questionnaireName: 'diagnosis' };
  const note = { id: 1, type: 'SAVED', title: 'For Thursday', content: 'Ask about the new tablets. With food or without?' };

  return {
    AppUpdateRequiredPrompt: { header: 'A new version is here', subHeader: 'It is faster.', buttonText: 'Update' },
    EditNote: { note, savedPage: true, category: 'SAVED' },
    'EditNote.new': { noteType: 'SAVED', isAddingNewNote: true },
    EmailCodeInputPage: { email: 'patient@example.com' },
    ForgotPasswordSuccessInterstitial: { email: 'patient@example.com' },
    GenericCta: {
      headerText: 'An invitation',
      callToAction: { titleText: 'Write it down', bodyText: 'A line that explains.', buttonText: 'Begin', icon: 'microscope' },
    },
    GenericInterstitialModal: {
      headerImageKey: 'helix',
      titleText: 'Thank you',
      bodyText: 'A line that explains.',
      buttonText: 'Continue',
      footerText: 'Not now',
    },
    GenericLandingPage: {
      headerImage: `${origin}/media/two-cups`,
      title: 'That was the first part',
      bodyText: 'You can go on now.\nOr leave the rest for another day.',
      tipText: 'Your answers are kept.',
      primaryButtonText: 'Go on',
      primaryButtonIcon: 'arrow-right',
      secondaryButtonText: 'Later',
      enableCloseButton: true,
      progressBarCompletion: 0.4,
    },
    GenericWebView: article,
    LoginRedirectInterstitial: { socialLoginType: 'Google' },
    LongitudinalJourneyLandingPage: {
      stepKey: 'sample',
      headerImage: `${origin}/media/dawn`,
      title: 'A little about you',
      bodyText: 'Five small questions.',
    },
    LongitudinalJourneyQuestionPage: question('single-select', 'How should we remind you?', {
      subtitle: 'You can change this **at any time**.',
      singleSelectProps: { answerOptions: options, currentAnswer: 'By email' },
    }),
    'LongitudinalJourneyQuestionPage.date': question('date', 'When was your last scan?', { dateInputProps: { mode: 'date' } }),
    'LongitudinalJourneyQuestionPage.multiple': question('multiple-select', 'What does you good?', {
      multipleSelectProps: { answerGroups: [options], currentAnswer: ['By email'] },
    }),
    'LongitudinalJourneyQuestionPage.phone': question('phone', 'How can we reach you by phone?', {
      phoneInputProps: { placeholder: 'Phone number', showClearIcon: true, currentAnswer: '+12133734253' },
    }),
    'LongitudinalJourneyQuestionPage.text': question('text', 'What would you like to be called?', {
      textInputProps: { placeholder: 'Your name', variant: 'normal' },
    }),
    NewsWebView: { ...article, fromNotificationOrDeepLink: true },
    'NewsWebView.refused': { uri: 'file:///', fromNotificationOrDeepLink: true },
    QuestionnaireLoader: diagnosis,
    QuestionnaireLoaderModal: diagnosis,
    ...Object.fromEntries(
      ['stage', 'treatments', 'appointment', 'support', 'center', 'wish'].map((questionKey) => [
        `QuestionnairePage.${questionKey}`,
        { ...diagnosis, questionKey, isFirstQuestion: false, currentQuestionNumber: 4 },
      ]),
    ),
    QuestionnairePage: { ...diagnosis, questionKey: 'confirmed' },
    QuestionnairePageModal: { ...diagnosis, questionKey: 'confirmed', isModalPresentation: true },
    QuestionnaireSummary: diagnosis,
    QuestionnaireSummaryEntry: diagnosis,
    ResetPassword: { email: 'patient@example.com', resetCode: '123456' },
    SavedDetail: { category: 'samples', title: 'Samples' },
    StaticContent: { target: 'fatigue' },
    'StaticContent.blended': { target: 'isi-blended-default-example' },
    'StaticContent.items': { target: 'every-kind-of-item' },
    'StaticContent.unblended': { target: 'isi-unblended-default-example' },
    UserRoleInfo: { isOnboarding: true },
    VideoView: { videoUrl: `${origin}/video/embed/garden?autoplay=1` },
  };
}
