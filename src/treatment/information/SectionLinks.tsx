import { useNavigation } from '@react-navigation/native';

import { CardLinkButton } from '#/content/static/CardLinkButton';

import type { TreatmentDetail } from '../path/treatmentPath';
import { isSectionFilled, type ContentMapping } from './treatmentContent';

interface Props {
  item: TreatmentDetail;
  /** Where the titles and the fields of the sections are looked up. */
  mapping: ContentMapping;
  sections: string[];
  /** Something else stands above the links in the same list. */
  isContinued?: boolean;
}

/** Links to the sections that have anything to read. */
export function SectionLinks({ item, mapping, sections, isContinued = false }: Props) {
  const { navigate } = useNavigation();
  return sections
    .filter((section) => isSectionFilled(section, mapping, item))
    .map((section, index) => (
      <CardLinkButton
        key={section}
        hideIcon
        isFirst={index === 0 && !isContinued}
        onPress={() => navigate('TreatmentSection', { section, item })}
        testID={`TreatmentSectionLink-${section}`}
      >
        {mapping.sectionMappingTitles[section]}
      </CardLinkButton>
    ));
}
