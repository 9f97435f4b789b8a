import { ownValue } from '#/base/lists';
import type { RouteParams } from '#/navigation/routeTypes';

import { readTreatmentDetail, type TreatmentDetail } from '../path/treatmentPath';

/** How what there is to read about one kind of medicine or procedure is divided into pages. */
export interface ContentMapping {
  /** Sections that the treatment's own page links to. */
  treatmentLinksMappingOrder?: string[];
  /** Sections that the page of the medicine or procedure links to, each leading to the next. */
  detailsLinksMappingOrder: string[];
  sectionMappingTitles: Partial<Record<string, string>>;
  /** The fields that fill a section. */
  sectionMapping: Partial<Record<string, string[] | null>>;
}

const DISCLAIMER_FIELDS = ['last_reviewed_date', 'consumer_information_use_and_disclaimer', 'copyright'];

const PROCEDURE_FIELDS = [
  'what_happens_before_the_procedure',
  'what_happens_during_the_procedure',
  'what_happens_after_the_procedure',
];

export const TREATMENT_CONTENT_MAPPING: Partial<Record<string, ContentMapping>> = {
  drug: {
    treatmentLinksMappingOrder: ['questions-to-ask'],
    detailsLinksMappingOrder: [
      'drug-warning',
      'tell-your-doctor',
      'keep-in-mind',
      'side-effects',
      'how-its-given',
      'disclaimer',
    ],
    sectionMappingTitles: {
      'drug-warning': 'Drug Warning and Uses',
      'tell-your-doctor': 'Tell your Doctor',
      'keep-in-mind': 'Keep in Mind',
      'side-effects': 'Side Effects',
      'how-its-given': "How it's Given",
      disclaimer: 'Disclaimer',
      'questions-to-ask': 'Questions to Ask',
      'how-it-works': 'How it Works',
    },
    sectionMapping: {
      'drug-warning': ['warning', 'what_is_this_drug_used_for'],
      'tell-your-doctor': ['what_do_i_need_to_tell_my_doctor_before_i_take_this_drug'],
      'keep-in-mind': ['what_are_some_things_i_need_to_know_or_do_while_i_take_this_drug'],
      'side-effects': [
        'what_are_some_side_effects_that_i_need_to_call_my_doctor_about_right_away',
        'what_are_some_other_side_effects_of_this_drug',
      ],
      'how-its-given': [
        'how_is_this_drug_best_taken',
        'what_do_i_do_if_i_miss_a_dose',
        'how_do_i_store_and_or_throw_out_this_drug',
      ],
      disclaimer: ['general_drug_facts', 'consumer_information_use_and_disclaimer', 'last_reviewed_date', 'copyright'],
      'questions-to-ask': ['questions_to_ask'],
      'how-it-works': null,
    },
  },

  surgery: {
    treatmentLinksMappingOrder: ['questions-to-ask'],
    detailsLinksMappingOrder: ['about', 'procedure', 'keep-in-mind', 'disclaimer'],
    sectionMappingTitles: {
      about: 'About',
      procedure: 'Procedure',
      'keep-in-mind': 'Keep in Mind',
      disclaimer: 'Disclaimer',
      'follow-up-care': 'Follow-up Care',
      'questions-to-ask': 'Questions to Ask',
      'potential-complications': 'Potential Complications',
    },
    sectionMapping: {
      about: ['image_s', 'what_will_the_results_be'],
      procedure: PROCEDURE_FIELDS,
      'keep-in-mind': [
        'what_lifestyle_changes_are_needed',
        'what_drugs_may_be_needed',
        'what_problems_could_happen',
        'where_can_i_learn_more',
      ],
      disclaimer: DISCLAIMER_FIELDS,
      'follow-up-care': [
        'what_care_is_needed_at_home',
        'what_follow_up_care_is_needed',
        'will_physical_activity_be_limited',
        'when_do_i_need_to_call_the_doctor',
      ],
      'questions-to-ask': ['questions_to_ask'],
    },
  },

  discharge: {
    detailsLinksMappingOrder: ['treatment-illustrations', 'follow-up-care', 'keep-in-mind', 'learn-more', 'disclaimer'],
    sectionMappingTitles: {
      'treatment-illustrations': 'Treatment Illustrations',
      'follow-up-care': 'Follow-up Care',
      'keep-in-mind': 'Keep in Mind',
      'learn-more': 'Learn More',
      disclaimer: 'Disclaimer',
      procedure: 'Procedure',
      'potential-complications': 'Potential Complications',
      'questions-to-ask': 'Questions to Ask',
    },
    sectionMapping: {
      'treatment-illustrations': ['image_s'],
      'follow-up-care': ['what_care_is_needed_at_home', 'what_follow_up_care_is_needed', 'what_drugs_may_be_needed'],
      'keep-in-mind': [
        'will_physical_activity_be_limited',
        'what_problems_could_happen',
        'when_do_i_need_to_call_the_doctor',
      ],
      'learn-more': ['teach_back_helping_you_understand', 'where_can_i_learn_more'],
      disclaimer: DISCLAIMER_FIELDS,
      procedure: PROCEDURE_FIELDS,
      'potential-complications': ['what_problems_could_happen'],
      'questions-to-ask': ['questions_to_ask'],
    },
  },

  radiation_therapy: {
    treatmentLinksMappingOrder: ['questions-to-ask'],
    detailsLinksMappingOrder: [
      'skin-protection-and-results',
      'procedure',
      'follow-up-care',
      'side-effects',
      'learn-more',
      'disclaimer',
    ],
    sectionMappingTitles: {
      'skin-protection-and-results': 'Skin Protection and Results',
      procedure: 'Procedure',
      'follow-up-care': 'Follow-up Care',
      'side-effects': 'Side Effects',
      'learn-more': 'Learn More',
      disclaimer: 'Disclaimer',
      'questions-to-ask': 'Questions to Ask',
    },
    sectionMapping: {
      'skin-protection-and-results': ['image_s', 'what_will_the_results_be'],
      procedure: PROCEDURE_FIELDS,
      'follow-up-care': [
        'what_care_is_needed_at_home',
        'what_follow_up_care_is_needed',
        'what_lifestyle_changes_are_needed',
      ],
      'side-effects': ['what_problems_could_happen', 'when_do_i_need_to_call_the_doctor'],
      'learn-more': ['where_can_i_learn_more'],
      disclaimer: DISCLAIMER_FIELDS,
      'questions-to-ask': ['questions_to_ask'],
    },
  },
};

const CUSTOM_LABELS: Partial<Record<string, string>> = {
  radiation_therapy: 'How radiation therapy works',
  surgery: 'How the surgery works',
  surgeryDischarge: 'What to do after your surgery',
};

/** The entry of the table above: what to do after a surgery has one of its own. */
export function getTreatmentContentKey({ query, type }: Pick<TreatmentDetail, 'query' | 'type'> = {}): string | null {
  if (type === 'surgery' && query?.toLowerCase().includes('discharge')) return 'discharge';
  return type || null;
}

export function contentMappingOf(detail: TreatmentDetail | undefined): ContentMapping | undefined {
  return ownValue(TREATMENT_CONTENT_MAPPING, getTreatmentContentKey(detail) ?? '');
}

/** What a card calls a procedure. Medicines go by their own names. */
export function labelForTreatmentType({ treatmentType, nameData }: { treatmentType?: string; nameData?: string }) {
  if (!treatmentType || !nameData) return undefined;
  const isDischarge = treatmentType === 'surgery' && nameData.toLowerCase().includes('discharge');
  return ownValue(CUSTOM_LABELS, isDischarge ? 'surgeryDischarge' : treatmentType);
}

/** What to do after a surgery comes after the surgery. */
export function sortTreatmentDetailsForType(details: TreatmentDetail[], type: string | undefined): TreatmentDetail[] {
  if (type !== 'surgery') return details;
  const isDischarge = ({ query }: TreatmentDetail) => Number(Boolean(query?.includes('Discharge')));
  return [...details].sort((one, other) => isDischarge(one) - isDischarge(other));
}

/** Whether there is anything to read in a section. */
export function isSectionFilled(section: string, mapping: ContentMapping, { details }: TreatmentDetail): boolean {
  return Boolean(mapping.sectionMapping[section]?.some((field) => details?.[field]));
}

/** The section that follows in the order of the pages, filled or not. */
export function getNextSection(section?: string, route?: { params?: RouteParams }): string | null {
  const order = contentMappingOf(readTreatmentDetail(route?.params?.item))?.detailsLinksMappingOrder ?? [];
  const index = order.indexOf(section ?? '');
  return (index >= 0 && order[index + 1]) || null;
}
