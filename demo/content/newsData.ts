/*
 * Holds the sample news articles and turns them into cards that open their web page. The array is
 * the single source: its order is the order of the cards, and the news list, the home page and the
 * filling cards all take theirs from newsCards. The full text stays in the array, and a card
 * carries only what is needed to draw it and to open or bookmark the article.
 */
import { navigatePush } from '../actions';

/**
 * All fields are required, so an article can't be added without a picture or a summary. The array
 * of them is readonly, which stops other modules from pushing to it or sorting it in place; a
 * caller that wants another order has to copy it first.
 */
interface NewsArticle {
  /**
   * Becomes the last part of the page address, so it must be unique and needs characters that can
   * stand in a path unescaped, as in 'sun-and-treatment'. Changing a slug changes the address, and
   * bookmarks or links made with the old one no longer match it.
   */
  slug: string;
  title: string;
  /**
   * Shown as the `body` of the card, so it should make sense without the article's text.
   */
  summary: string;
  /**
   * A bare name without folder or origin; newsCards puts it behind /media/, so 'sea' becomes
   * /media/sea on the origin of the call.
   */
  picture: string;
  /**
   * Not part of the cards: newsCards leaves it out, which keeps the list answers small.
   */
  text: string;
}

/** Pieces that stay true: the sample paper explains, it reports no events. */
export const newsArticles: readonly NewsArticle[] = [
  {
    slug: 'why-trials-take-years',
    title: 'Why it takes years to test a new medicine',
    summary: 'Three phases, many people, and a lot of waiting.',
    picture: 'seedlings',
    text: 'A new medicine is first given to a few people to find a safe dose. Then more people take it, to see whether it works. Only then is it compared with today’s standard treatment. A medicine can fail at any step, and most never make it to the last one. The wait is what makes the answer worth trusting.',
  },
  {
    slug: 'what-a-tumor-board-does',
    title: 'What a tumor board does',
    summary: 'Several specialists, one table, and your case.',
    picture: 'books',
    text: 'At many hospitals, surgeons, oncologists, radiologists, and pathologists meet regularly to talk through their patients’ cases. They look at the same scans and reports and agree on what to recommend. You can ask whether they’ll discuss your case, and what they said.',
  },
  {
    slug: 'the-day-before-a-scan',
    title: 'The day before a scan',
    summary: 'Some people call it scanxiety. Here’s what helps them.',
    picture: 'sea',
    text: 'Waiting for a scan can be harder than the scan itself. Many people plan something that keeps their hands busy, like cooking or gardening, and ask a friend to come along. It also helps to know when and how you’ll get your results. Ask before you leave the building.',
  },
  {
    slug: 'how-biomarkers-guide-treatment',
    title: 'How biomarkers guide treatment',
    summary: 'Two tumors in the same place may need different medicines.',
    picture: 'dew',
    text: 'Cancer cells have features that can be measured, such as a changed gene or a protein on their surface. Some medicines only work when that feature is there. That’s why your care team may order more tests on tissue they’ve already removed, and why the results can be worth the wait.',
  },
  {
    slug: 'going-back-to-work',
    title: 'Going back to work, one step at a time',
    summary: 'Hours, breaks, and a talk with your manager.',
    picture: 'path',
    text: 'Some people work all through treatment, and others need months off. If you’re going back, ask about shorter days, extra breaks, and working from home. How much your coworkers know is up to you. A social worker at your cancer center can explain your rights and help you plan the conversation.',
  },
  {
    slug: 'vaccines-during-treatment',
    title: 'Vaccines during treatment: ask first',
    summary: 'Some are recommended, and some have to wait.',
    picture: 'calendar',
    text: 'Treatment can weaken your immune system. That makes some vaccines especially important, while those made with live viruses may have to wait. Timing matters, too. Ask your care team before you get any vaccine, and have the people you live with ask about theirs.',
  },
  {
    slug: 'what-palliative-care-means',
    title: 'Palliative care isn’t just for the end of life',
    summary: 'It helps with pain, sleep, worry, and more, at any stage.',
    picture: 'lantern',
    text: 'Palliative care treats symptoms and stress. It can start the day you’re diagnosed and continue alongside treatment meant to cure. If pain, nausea, poor sleep, or worry take up too much of your day, ask your care team for a referral.',
  },
  {
    slug: 'a-garden-on-the-windowsill',
    title: 'A garden on the windowsill',
    summary: 'Something green to care for on slow days.',
    picture: 'garden',
    text: 'Herbs don’t need much: light, water, and a pot with a hole in the bottom. If your immune system is weak, ask your care team before you handle soil, wear gloves, and let someone else do the repotting. You can always just watch things grow.',
  },
  {
    slug: 'who-pays-for-what',
    title: 'Who pays for what? Five questions for your insurer',
    summary: 'Have your member ID and a pen ready.',
    picture: 'notebook',
    text: 'Are your hospital and doctors in network? Does the treatment need prior approval? What will your share be? Is a second opinion covered? And how do you appeal if they say no? Write down the date and the name of the person you talked to.',
  },
  {
    slug: 'hair-loss-hats-and-honesty',
    title: 'Hair loss, hats, and honesty',
    summary: 'Some treatments cause it, and many don’t.',
    picture: 'hammock',
    text: 'Ask whether your treatment is likely to make your hair fall out, and when. Some people cut it short ahead of time, and others wait and see. Scalp cooling can help with certain medicines. Hair usually grows back after treatment, sometimes in a new color or with a curl.',
  },
  {
    slug: 'friends-who-do-not-call',
    title: 'When friends don’t call',
    summary: 'Silence is often fear of saying the wrong thing.',
    picture: 'two-cups',
    text: 'People who care about you may still keep their distance because they don’t know what to say. If you’re up for it, make it easy for them: "You don’t have to say anything. Want to come over for coffee?" And if you’d rather be left alone this week, that’s fine, too.',
  },
  {
    slug: 'keeping-your-records-together',
    title: 'Keeping your records together',
    summary: 'One folder saves many phone calls.',
    picture: 'newspaper',
    text: 'Ask for a copy of every pathology report, scan result, and treatment summary, and keep the newest on top. The first page should list your medications and doses, and everyone who treats you. Bring the folder whenever you see someone new.',
  },
  {
    slug: 'sun-and-treatment',
    title: 'Sun and treatment',
    summary: 'Skin can burn faster than you remember.',
    picture: 'fan',
    text: 'Radiation and some cancer medicines make your skin more sensitive to the sun. Shade, a hat, long sleeves, and sunscreen all help. Skin that’s had radiation needs extra care, and your care team can tell you which lotions are safe to use on it.',
  },
];

/**
 * Returns new objects at each call, because the addresses depend on the origin that the request
 * came in on. The cards have no `type` or `key`; callers that place them on a page add these
 * themselves, and they rely on the fields here not overwriting them. Adding a `type` or `key` to
 * this object would therefore change the home page, where the card is spread last.
 */
export function newsCards(origin: string) {
  return newsArticles.map(({ slug, title, summary, picture }) => {
    // For the slug 'going-back-to-work' this ends in /site/news/going-back-to-work. Nothing is
    // escaped, so the slug has to be fit for a path as it is.
    const uri = `${origin}/site/news/${slug}`;
    // The picture appears twice in different forms: `heroImageUrl` is a full address for drawing
    // the card now, while `bookmarkContent` holds the bare name, which doesn't tie a bookmark to
    // one origin.
    return {
      title,
      body: summary,
      sourceName: 'The Morning Bench',
      heroImageUrl: `${origin}/media/${picture}`,
      action: navigatePush('NewsWebView', { uri, category: 'news', bookmarkContent: { title, picture } }),
    };
  });
}
