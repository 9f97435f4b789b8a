/** A piece of a treatment's information: a text, a picture, a link or a list of further pieces. */
interface Block {
  /**
   * The type tells which of the other fields to read. The helpers line and lines below build the
   * two most common kinds, 'content' and 'list'.
   */
  type: 'content' | 'list' | 'inlineHeading' | 'img' | 'url' | 'note';
  title?: string;
  /**
   * Holds the text of a content, heading or note block, and the address of a url block. In a list
   * block it is the array of entries.
   */
  data?: string | Block[];
  /**
   * Nested entries of a content block that has a title of its own, as in 'About everything else
   * you take'. A block of type 'list' keeps its entries in data instead.
   */
  list?: Block[];
  /**
   * Set on img blocks. A url block has its address in data.
   */
  src?: string;
}

interface TreatmentDetail {
  /**
   * Treatments refer to this number in treatment_details_ids. Medicines and procedures end up in
   * one lookup, so a number must be unique across both; with a repeated one, the later entry would
   * replace the earlier.
   */
  id: number;
  type: 'drug' | 'surgery' | 'radiation_therapy';
  /**
   * The name in lower case for a medicine, and a phrase written out by hand for a procedure.
   */
  query: string;
  /**
   * Keyed by section. Drugs and procedures have different sets of keys, and none is required by
   * the type, so a reader has to cope with a missing section. The keys keep the order in which
   * they are written, which is how the small print ends up last.
   */
  details: Record<string, Block>;
}

interface DetailGroup {
  section_name: string;
  /**
   * An introduction to the group, such as 'Four times, two weeks apart:' before the two medicines
   * of a first part.
   */
  section_description?: string;
  /**
   * Each number must belong to an entry in medicines or procedures. The compiler can't check this,
   * and treatmentCatalogue doesn't either, so a wrong one would simply find nothing in
   * treatmentDetails.
   */
  treatment_details_ids?: number[];
}

interface Treatment {
  /**
   * optionsPages refers to treatments by this number, so renumbering one here means changing it
   * there as well.
   */
  id: number;
  /**
   * The name that treatmentTitle returns and that lists of options show. Title and subtitle don't
   * take part in that.
   */
  display_name: string;
  title?: string;
  subtitle?: string;
  /**
   * May contain line breaks and ** marks for bold text, so it isn't meant to be shown as one plain
   * line.
   */
  description?: string;
  treatment_method: string;
  /**
   * One group for each part of the treatment, in the order of the parts. Empty when there is
   * nothing to read, as for 'Watchful waiting'.
   */
  treatment_details: DetailGroup[];
  /**
   * Set on the treatments with several drugs, where the thumbnail has the same address as the full
   * picture.
   */
  schedule_image_url?: string;
  schedule_thumbnail_url?: string;
  zrveId: string;
}

/**
 * Passed straight to map in several places, which also hands over the index and the array. Those
 * are ignored now, but a second parameter added here would receive the index.
 */
const line = (data: string): Block => ({ type: 'content', data });
/**
 * Wraps every text as a content block of its own: lines('Before', 'A', 'B') gives a list titled
 * 'Before' whose data is two content blocks, 'A' and 'B'. Without texts the list is empty, but it
 * still has its title.
 */
const lines = (title: string, ...texts: string[]): Block => ({ type: 'list', title, data: texts.map(line) });

/** What every one of these pages ends with. */
const smallPrint = {
  last_reviewed_date: lines('Last reviewed', 'Within the last year.'),
  consumer_information_use_and_disclaimer: lines(
    'Consumer Information Use and Disclaimer',
    'This is a sample. It shows what the page looks like, and it isn’t medical advice.',
    'You and your care team decide what’s right for you.',
  ),
  copyright: lines('Copyright', 'Written for this app’s sample data.'),
};

/**
 * Returns an object with one key, ready to be spread into details. Spreading it twice into the
 * same details would keep only the second set of questions.
 */
const questions = (...texts: string[]) => ({ questions_to_ask: lines('Questions to ask', ...texts) });

interface Medicine {
  /**
   * Shares its range of numbers with the procedures, since it becomes the id of the
   * TreatmentDetail.
   */
  id: number;
  name: string;
  pronunciation: string;
  /**
   * Leave this out when there are no brands. An empty array counts as true in medicineDetail and
   * would add an empty list of brand names.
   */
  brands?: string[];
  /**
   * Becomes the first entry under 'What is it used for?', followed by a sentence that is the same
   * for all medicines.
   */
  usedFor: string;
  howTaken: string;
}

/**
 * What differs from one medicine to the next. All the other text on their pages comes from
 * medicineDetail. Numbers 102 to 105 are used by the chemotherapy treatments and 101 by treatment
 * 3, and 104 appears in two treatments.
 */
const medicines: Medicine[] = [
  {
    id: 101,
    name: 'Tamoxifen',
    pronunciation: '(ta MOX i fen)',
    brands: ['Soltamox'],
    usedFor: 'It treats breast cancer that needs hormones to grow.',
    howTaken: 'Take it at the same time every day, with or without food.',
  },
  {
    id: 102,
    name: 'Doxorubicin',
    pronunciation: '(doks oh ROO bi sin)',
    brands: ['Adriamycin'],
    usedFor: 'It treats several kinds of cancer.',
    howTaken: 'It is given into a vein, at the hospital or the day unit.',
  },
  {
    id: 103,
    name: 'Cyclophosphamide',
    pronunciation: '(sye kloe FOS fa mide)',
    usedFor: 'It treats several kinds of cancer.',
    howTaken: 'You get it through an IV, or take it as a pill in the morning.',
  },
  {
    id: 104,
    name: 'Paclitaxel',
    pronunciation: '(pak li TAKS el)',
    brands: ['Taxol', 'Onxol'],
    usedFor: 'It treats several kinds of cancer.',
    howTaken: 'You get it through an IV over a few hours.',
  },
  {
    id: 105,
    name: 'Carboplatin',
    pronunciation: '(KAR boe pla tin)',
    usedFor: 'It treats several kinds of cancer.',
    howTaken: 'It is given into a vein, at the hospital or the day unit.',
  },
];

/**
 * Turns one medicine into a full page. Apart from the five values taken from the medicine besides
 * its id, all the text is shared, so an edit to a warning or a side effect here changes every
 * medicine's page. Spreading an undefined brands adds no key, which is why cyclophosphamide has no
 * section for brand names. The small print is the same set of objects on each page, so changing
 * one of them in place would change them all.
 */
function medicineDetail({ id, name, pronunciation, brands, usedFor, howTaken }: Medicine): TreatmentDetail {
  return {
    id,
    type: 'drug',
    query: name.toLowerCase(),
    details: {
      name: line(name),
      pronunciation: line(pronunciation),
      ...(brands && { brand_names_us: { type: 'list', data: brands.map(line) } }),
      warning: lines('Important', 'Tell your care team at once if you think you are or may become pregnant.'),
      what_is_this_drug_used_for: lines(
        'What is it used for?',
        usedFor,
        'Your doctor may prescribe it for other reasons. Ask if you’re not sure.',
      ),
      what_do_i_need_to_tell_my_doctor_before_i_take_this_drug: {
        type: 'list',
        title: 'Before you start, tell your doctor',
        data: [
          line('If you’ve ever had an allergic reaction, and what happened.'),
          {
            type: 'content',
            title: 'About everything else you take',
            list: [line('Prescription medicines'), line('Anything you buy over the counter'), line('Herbs and vitamins')],
          },
          line('If you have liver, kidney, or heart problems.'),
        ],
      },
      what_are_some_things_i_need_to_know_or_do_while_i_take_this_drug: {
        type: 'list',
        title: 'While you take it',
        data: [
          { type: 'inlineHeading', data: 'Every day' },
          line('Tell everyone who treats you that you take it, including your dentist.'),
          line('Wash your hands often, and stay away from people who are sick.'),
          { type: 'inlineHeading', data: 'From time to time' },
          { type: 'note', data: 'Get your blood tests, even when you feel fine.' },
        ],
      },
      what_are_some_side_effects_that_i_need_to_call_my_doctor_about_right_away: lines(
        'Call your care team right away',
        'For a fever or chills.',
        'For trouble breathing, or swelling of the face.',
        'For bleeding that won’t stop.',
      ),
      what_are_some_other_side_effects_of_this_drug: lines(
        'Other side effects',
        'Feeling tired',
        'Nausea',
        'Thinning hair',
      ),
      how_is_this_drug_best_taken: lines('What’s the best way to take it?', howTaken),
      what_do_i_do_if_i_miss_a_dose: lines('If you miss a dose', 'Call your care team to find out what to do.'),
      how_do_i_store_and_or_throw_out_this_drug: lines('At home', 'Keep it dry, and out of reach of children.'),
      ...questions('How will I know if it’s working?', 'Who do I call at night?', 'What can I do about nausea?'),
      ...smallPrint,
    },
  };
}

/**
 * A function, unlike medicines, because pictures and links need the origin of the request.
 * learnMore is a constant declared further down; that works because it is first used when this
 * function runs, after the module has loaded. Calling procedures while the module loads, above
 * that line, would throw.
 */
const procedures = (origin: string): TreatmentDetail[] => [
  {
    id: 201,
    type: 'surgery',
    query: 'Lumpectomy Discharge Instructions',
    details: {
      name: line('Surgery discharge instructions'),
      about_this_topic: lines('About this topic', 'What to do, and what not to do, in your first weeks at home.'),
      image_s: { type: 'list', title: 'How to rest', data: [{ type: 'img', src: `${origin}/media/hammock` }] },
      what_care_is_needed_at_home: lines(
        'Care at home',
        'Keep the incision dry for two days.',
        'Wear a soft bra, even at night.',
      ),
      what_follow_up_care_is_needed: lines('Follow-up', 'We’ll call you to schedule your first checkup.'),
      what_drugs_may_be_needed: lines('Medicines', 'A pain reliever for the first few days.'),
      will_physical_activity_be_limited: lines('Activity', 'Walk every day. Don’t lift anything heavy for a month.'),
      what_problems_could_happen: lines('What could go wrong', 'Bleeding', 'Infection', 'Swelling in your arm'),
      when_do_i_need_to_call_the_doctor: lines('When to call', 'If you have a fever.', 'If your incision is red, hot, or draining.'),
      teach_back_helping_you_understand: lines('In your own words', 'I can tell you how to take care of my incision.'),
      where_can_i_learn_more: learnMore(origin),
      ...questions('When can I drive again?', 'When will I get my results?'),
      ...smallPrint,
    },
  },
  {
    id: 202,
    type: 'surgery',
    query: 'Lumpectomy',
    details: {
      name: line('Surgery'),
      why_is_this_procedure_done: lines('Why is this done?', 'To remove the cancer.', 'To learn more about it.'),
      image_s: { type: 'list', title: 'The road ahead', data: [{ type: 'img', src: `${origin}/media/path` }] },
      what_will_the_results_be: lines(
        'What will the results be?',
        'The cancer is out, and the lab can tell exactly what kind it was.',
      ),
      what_happens_before_the_procedure: lines('Before', 'Don’t eat or drink anything after midnight.'),
      what_happens_during_the_procedure: lines('During', 'You’re asleep. It takes about an hour.'),
      what_happens_after_the_procedure: lines('After', 'You wake up in a recovery room. Most people go home the same day.'),
      what_lifestyle_changes_are_needed: lines('Everyday life', 'Ask someone to help with groceries for a week or two.'),
      what_problems_could_happen: lines('What could go wrong', 'Bleeding', 'Infection'),
      where_can_i_learn_more: learnMore(origin),
      ...questions('How often do you do this surgery?', 'Could I need another one?'),
      ...smallPrint,
    },
  },
  {
    id: 301,
    type: 'radiation_therapy',
    query: 'external beam radiation',
    details: {
      name: line('Radiation therapy'),
      why_is_this_procedure_done: {
        type: 'content',
        title: 'Why is this done?',
        data: 'To destroy any cancer cells that surgery may have missed.',
      },
      image_s: { type: 'list', title: 'Protect your skin', data: [{ type: 'img', src: `${origin}/media/fan` }] },
      what_will_the_results_be: lines('What will the results be?', 'The cancer is less likely to come back.'),
      what_happens_before_the_procedure: lines('Before', 'The team puts small marks on your skin to show where to aim.'),
      what_happens_during_the_procedure: lines('During', 'You lie still for a few minutes. You don’t feel a thing.'),
      what_happens_after_the_procedure: lines('After', 'You get up and go home.'),
      what_care_is_needed_at_home: lines('Care at home', 'Wash the area with lukewarm water, and skip scented products.'),
      what_problems_could_happen: lines('Side effects', 'Red, dry skin', 'Feeling tired for a few weeks'),
      when_do_i_need_to_call_the_doctor: lines('When to call', 'If your skin hurts or breaks open.'),
      where_can_i_learn_more: learnMore(origin),
      ...questions('How many sessions will I have?', 'Can I go swimming?'),
      ...smallPrint,
    },
  },
];

/**
 * Shared by all the procedures. The link is a block of its own after the sentence that introduces
 * it, so the two have to stay in this order.
 */
const learnMore = (origin: string): Block => ({
  type: 'list',
  title: 'Where can I learn more?',
  data: [line('Ask your care team for a handout, or keep reading here:'), { type: 'url', data: `${origin}/site/webinars/` }],
});

/**
 * Builds new objects on each call, with the origin in the addresses of the schedule pictures. The
 * order matters little, since treatments are looked up by number. Number 1 leads to two pages, 201
 * for the time at home and 202 for the surgery itself.
 */
const treatments = (origin: string): Treatment[] => [
  {
    id: 1,
    display_name: 'Surgery',
    title: 'Breast-conserving surgery',
    subtitle: 'Lumpectomy',
    description:
      'The surgeon removes the cancer and a little of the healthy tissue around it.\n\nMost people go home **the same day**.\nCategory 1',
    treatment_method: 'surgery',
    treatment_details: [{ section_name: 'Surgery', treatment_details_ids: [201, 202] }],
    zrveId: 'T-0001',
  },
  {
    id: 2,
    display_name: 'Radiation therapy',
    description:
      'High-energy rays, aimed at the spot where the cancer was. Each visit takes a few minutes, five days a week for several weeks.',
    treatment_method: 'radiation',
    treatment_details: [{ section_name: 'Radiation', treatment_details_ids: [301] }],
    zrveId: 'T-0002',
  },
  {
    id: 3,
    display_name: 'Tamoxifen',
    subtitle: 'Hormone therapy',
    description: 'A pill that keeps hormones from feeding the cancer. Most people take it for at least five years.',
    treatment_method: 'single-drug',
    treatment_details: [{ section_name: 'Medicine', treatment_details_ids: [101] }],
    zrveId: 'T-0003',
  },
  {
    id: 4,
    display_name: 'AC followed by paclitaxel',
    title: 'Chemotherapy in two parts',
    subtitle: 'Doxorubicin and cyclophosphamide, followed by paclitaxel',
    description:
      'You start with four rounds of two medicines, two weeks apart. Then you get a third one for twelve weeks.\nCategory 1, preferred',
    treatment_method: 'multiple-drug',
    treatment_details: [
      { section_name: 'First part', section_description: 'Four times, two weeks apart:', treatment_details_ids: [102, 103] },
      { section_name: 'Second part', treatment_details_ids: [104] },
    ],
    schedule_image_url: `${origin}/media/weeks`,
    schedule_thumbnail_url: `${origin}/media/weeks`,
    zrveId: 'T-0004',
  },
  {
    id: 5,
    display_name: 'Carboplatin and paclitaxel',
    description: 'Two medicines on the same day, every three weeks.',
    treatment_method: 'multiple-drug',
    treatment_details: [
      { section_name: 'Together', section_description: 'On the same day:', treatment_details_ids: [105, 104] },
    ],
    schedule_image_url: `${origin}/media/weeks`,
    schedule_thumbnail_url: `${origin}/media/weeks`,
    zrveId: 'T-0005',
  },
  {
    id: 6,
    display_name: 'Watchful waiting',
    description: 'Regular checkups, and treatment only if something changes.',
    treatment_method: 'observation',
    treatment_details: [],
    zrveId: 'T-0006',
  },
];

/**
 * Makes a lookup from a list: items with the ids 101 and 201 become an object with the keys '101'
 * and '201'. If two items have the same id, the last one wins without an error. Whole-number keys
 * are listed in ascending order, so the order of the array is lost.
 */
const byId = <Item extends { id: number }>(items: Item[]) => Object.fromEntries(items.map((item) => [item.id, item]));

/** Every treatment that a path, a card or a note may lead to, and what there is to read about it. */
export function treatmentCatalogue(origin: string) {
  // The treatments point into treatmentDetails by number, so both go out together. Treatment 4,
  // for example, names 102 and 103 for its first part and 104 for its second, and all three are
  // keys of treatmentDetails. Nothing here depends on the person's disease.
  return {
    treatments: byId(treatments(origin)),
    treatmentDetails: byId([...medicines.map(medicineDetail), ...procedures(origin)]),
  };
}

/**
 * Null in gives null out, and so does a number that no treatment has, so callers can pass on an
 * optional choice without checking it first. The name doesn't contain the origin, so any origin
 * will do here.
 */
export const treatmentTitle = (id: number | null) => treatments('').find((one) => one.id === id)?.display_name ?? null;

/** A treatment as lists offer it. */
export function treatmentOption(id: number) {
  // treatmentTitle answers an unknown number with null, but here that is an error: the numbers are
  // written into the code, so a gap means the pages and the list of treatments no longer agree.
  // Throwing stops an option without a name from reaching a page.
  const display_name = treatmentTitle(id);
  if (!display_name) throw new Error(`There is no treatment ${id}.`);
  // Carries just the number and the name. The rest of the treatment is found under the same number
  // in the catalogue.
  return { id, display_name };
}

/** Stands under every page about a medicine or a procedure. */
export const sourceMarkdown =
  '&nbsp;\n\n# About this page\n\nWritten for this app’s sample data. **It isn’t medical advice.** Please talk to your care team.';
