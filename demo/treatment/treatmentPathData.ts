/*
 * Puts together the pages of treatments and articles that the timeline and the treatment path link
 * to. optionsPages builds one page for each point of the way, adapted to the disease, and
 * optionsPage looks up every treatment by its number in the sample list. treatmentPath then
 * arranges these pages into steps and adds the full catalogue, so that the numbers on the pages
 * can be resolved from the same answer.
 */
import { openArticle, type AppAction } from '../actions';
import { diseaseInSentence } from './diseasesData';
import { sourceMarkdown, treatmentCatalogue, treatmentOption } from './treatmentsData';

/** A page of treatments to choose among, and the link that opens it. */
export interface OptionsPage {
  /**
   * Also serves as the page title and as the title of a treatment set on the timeline.
   */
  linkLabel: string;
  /** Runs in place of the page. */
  action?: AppAction;
  pageTitle: string;
  pageBody: string;
  footerMarkdown: string | null;
  /**
   * optionsPage makes one group for each pair of label and number, with a single treatment in it.
   * An article page has an empty array here.
   */
  treatmentOptionsGroups: ({ nccn_preferred?: string; treatments: ReturnType<typeof treatmentOption>[] } | null)[];
  treatmentSetId?: string;
}

interface PathStep {
  type: 'single' | 'options';
  title: string;
  subtitle: string | null;
  description: string | null;
  colorStart: string;
  colorEnd: string;
  showArrow: boolean;
  afterArrowText: string | null;
  treatmentStepDetails: OptionsPage[];
}

/**
 * Derived from the pages themselves, so a misspelled page in treatmentPath fails to compile. This
 * depends on optionsPages using satisfies: a declared return type of Record<string, OptionsPage>
 * would widen the keys to any string.
 */
type PageId = keyof ReturnType<typeof optionsPages>;

/** Each says which treatments people are offered at one point of their way. */
export function optionsPages(disease: string | undefined) {
  const cancer = diseaseInSentence(disease);
  // Any other disease, and a missing one, takes the second number of each choice. Breast cancer
  // gets treatment 4 as the preferred medicine and 5 as useful, and the others get them the other
  // way round; its preferred long-term treatment is 3 instead of 6.
  const isBreastCancer = disease === 'breast_cancer';
  return {
    surgery: optionsPage('surgery', 'Surgery', `Surgery removes ${cancer} from your body.`, [
      ['preferred', 1],
      ['other', 6],
    ]),
    medicines: optionsPage(
      'medicines',
      'Medicines before surgery',
      'They shrink the cancer, so the surgeon can take out less.',
      [
        ['preferred', isBreastCancer ? 4 : 5],
        ['useful', isBreastCancer ? 5 : 4],
        ['other', 6],
      ],
    ),
    radiation: optionsPage('radiation', 'Radiation therapy', 'It destroys any cancer cells that surgery may have missed.', [
      ['preferred', 2],
    ]),
    longTerm: optionsPage('long-term', 'Long-term treatment', 'It lowers the chance that the cancer comes back.', [
      ['preferred', isBreastCancer ? 3 : 6],
      ['useful', 2],
    ]),
    secondOpinion: articlePage('How to get a second opinion', 'second-opinion'),
  } satisfies Record<string, OptionsPage>;
}

/** A link that leads to something to read in place of treatments. */
export const articlePage = (linkLabel: string, article: string): OptionsPage => ({
  ...optionsPage('', linkLabel, '', []),
  treatmentSetId: undefined,
  action: openArticle(article),
});

/**
 * A number without a treatment makes treatmentOption throw, and since optionsPages builds all its
 * pages at once, one wrong number stops every page, the path and the timeline samples.
 */
function optionsPage(treatmentSetId: string, linkLabel: string, pageBody: string, groups: [string, number][]): OptionsPage {
  return {
    linkLabel,
    pageTitle: linkLabel,
    pageBody,
    footerMarkdown: sourceMarkdown,
    treatmentOptionsGroups: groups.map(([nccn_preferred, id]) => ({ nccn_preferred, treatments: [treatmentOption(id)] })),
    treatmentSetId,
  };
}

/** The way through a treatment, with everything that can be read along it. */
export function treatmentPath(disease: string | undefined, origin: string) {
  const pages = optionsPages(disease);
  // The given fields replace the defaults, so a step names only what differs. The pages come after
  // the spread and therefore win over any treatmentStepDetails in the fields. They keep the order
  // of the ids.
  const step = (fields: Partial<PathStep>, ...ids: PageId[]): PathStep => ({
    type: 'single',
    title: '',
    subtitle: null,
    description: null,
    colorStart: '#407996',
    colorEnd: '#162937',
    showArrow: true,
    afterArrowText: null,
    ...fields,
    treatmentStepDetails: ids.map((id) => pages[id]),
  });

  return {
    treatmentSteps: [
      step(
        {
          type: 'options',
          description: 'Most people with your diagnosis start with one of these.',
          colorStart: '#F5EBE7',
          colorEnd: '#EECCC1',
          afterArrowText: 'then',
        },
        'surgery',
        'medicines',
      ),
      step(
        {
          title: 'After surgery',
          subtitle: 'Starting around week four',
          description: 'Your care team looks at the results of your surgery. Then you decide together what’s next.',
        },
        'radiation',
      ),
      step(
        {
          title: 'The years ahead',
          description: 'Regular checkups, and often a pill you take at home.',
          showArrow: false,
        },
        'longTerm',
      ),
      step(
        { title: 'Not sure yet?', description: 'Another doctor can look at your results, too.', showArrow: false },
        'secondOpinion',
      ),
    ],
    ...treatmentCatalogue(origin),
  };
}
