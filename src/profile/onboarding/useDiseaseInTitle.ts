import { OTHER_SLUG } from '#/treatment/diseases/diseasesService';
import { useDiseases } from '#/treatment/diseases/useDiseases';

/** How a question names the person's cancer: not at all when it is none of the catalogue or has no name for sentences. */
export function useDiseaseInTitle(slug: string | null | undefined) {
  const disease = useDiseases().find((one) => one.slug === slug);
  const nameInTitle = disease?.slug === OTHER_SLUG ? '' : (disease?.sentenceCaseName ?? '');
  return { disease, nameInTitle };
}
