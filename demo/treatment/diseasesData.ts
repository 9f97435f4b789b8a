interface Disease {
  marketingCode: string;
  name: string;
  slug: string;
  iconUrl: string;
  isPromoted: boolean;
  order?: number;
  onboardingIntroContentGroupName?: string;
  sentenceCaseName: string;
}

type Row = [code: string, name: string, sentenceCaseName: string, ribbon?: string];

/** In the order of the selection page; the first four are offered without a search. */
const promoted: Row[] = [
  ['01', 'Breast cancer', 'breast cancer', 'breast-cancer'],
  ['02', 'Non-small cell lung cancer', 'non-small cell lung cancer', 'lung-cancer'],
  ['03', 'Prostate cancer', 'prostate cancer', 'prostate-cancer'],
  ['04', 'Colorectal cancer', 'colorectal cancer'],
];

const others: Row[] = [
  ['05', 'Bladder cancer', 'bladder cancer'],
  ['06', 'Brain tumor', 'a brain tumor'],
  ['07', 'Cervical cancer', 'cervical cancer'],
  ['08', 'Esophageal cancer', 'esophageal cancer'],
  ['09', 'Head and neck cancer', 'head and neck cancer'],
  ['10', 'Hodgkin lymphoma', 'Hodgkin lymphoma'],
  ['11', 'Kidney cancer', 'kidney cancer'],
  ['12', 'Leukemia', 'leukemia'],
  ['13', 'Liver cancer', 'liver cancer'],
  ['14', 'Melanoma', 'melanoma'],
  ['16', 'Multiple myeloma', 'multiple myeloma'],
  ['17', 'Non-Hodgkin lymphoma', 'non-Hodgkin lymphoma'],
  ['18', 'Ovarian cancer', 'ovarian cancer'],
  ['19', 'Pancreatic cancer', 'pancreatic cancer'],
  ['20', 'Small cell lung cancer', 'small cell lung cancer', 'lung-cancer'],
  ['21', 'Soft tissue sarcoma', 'soft tissue sarcoma'],
  ['22', 'Stomach cancer', 'stomach cancer'],
  ['23', 'Testicular cancer', 'testicular cancer'],
  ['24', 'Thyroid cancer', 'thyroid cancer'],
  ['25', 'Uterine cancer', 'uterine cancer'],
  ['15', 'Other', 'cancer'],
];

/** Kinds that have an introduction of their own; the others share the general one. */
const introductions = ['breast-cancer', 'lung-cancer', 'prostate-cancer'];

export function diseases(origin: string): Disease[] {
  return [
    ...promoted.map((row, index) => ({ ...disease(row, origin), isPromoted: true, order: index + 1 })),
    ...others.map((row) => disease(row, origin)),
  ];
}

function disease([marketingCode, name, sentenceCaseName, ribbon = 'other-cancer']: Row, origin: string): Disease {
  return {
    marketingCode,
    name,
    slug: name.toLowerCase().replace(/\W+/g, '_'),
    iconUrl: `${origin}/media/images/ribbons/ribbon-${ribbon}-lg.png`,
    isPromoted: false,
    onboardingIntroContentGroupName: `onboarding-intro-${introductions.includes(ribbon) ? ribbon : 'generic-cancer'}`,
    sentenceCaseName,
  };
}

/** A person's cancer as it reads inside a sentence. */
export function diseaseInSentence(slug: string | undefined): string {
  return diseases('').find((one) => one.slug === slug)?.sentenceCaseName ?? 'cancer';
}
