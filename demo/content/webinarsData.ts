/**
 * Describes the talks as plain data, with the text for an invitation and for a page of its own.
 * Dates are kept as a distance from today, so the talks always lie ahead.
 */
interface Webinar {
  /**
   * Names the talk, so no two may share one.
   */
  slug: string;
  title: string;
  summary: string;
  picture: string;
  /**
   * Counted in days: 2 means the day after tomorrow, whenever it is read.
   */
  daysFromNow: number;
  /**
   * Words to show, such as 'noon', not a time to calculate with.
   */
  hour: string;
  host: string;
  text: string;
}

/** Talks that Home invites people to, each with a page of its own. */
export const webinars: readonly Webinar[] = [
  {
    slug: 'gentle-movement',
    title: 'Gentle movement at home',
    summary: 'Half an hour, a chair, and no shoes.',
    picture: 'stretch',
    daysFromNow: 2,
    hour: 'noon',
    host: 'With Nadia Bloom, physical therapist',
    text: 'We’ll loosen our shoulders, wake up our feet, and stretch what has been sitting too long. Every move works in a chair, and you can skip any of them. Join from your couch with your camera off, and bring your questions for the last ten minutes.',
  },
  {
    slug: 'ask-a-dietitian',
    title: 'Ask a dietitian',
    summary: 'What to eat when nothing sounds good.',
    picture: 'bowl',
    daysFromNow: 6,
    hour: '6 PM',
    host: 'With Owen Castillo, registered dietitian',
    text: 'Food can taste different during treatment, or stop tasting like anything at all. Owen shares easy meals for hard days, talks about protein and weight, and answers your questions live. Can’t make it? We’ll send you the recording.',
  },
];
