import { navigatePush } from '../actions';

interface NewsArticle {
  slug: string;
  title: string;
  summary: string;
  picture: string;
  text: string;
}

/** Pieces that stay true: the sample paper explains, it reports no events. */
export const newsArticles: readonly NewsArticle[] = [
  {
    slug: 'why-trials-take-years',
    title: 'Why it takes years to test a new medicine',
    summary: 'Three phases, many people, and a lot of waiting.',
    picture: 'seedlings',
    text: 'A new medicine is first given to a few people to find a safe dose. Then more people take it, to see whether it works. Only then is it compared with the treatment that is standard today. Each step can end the search, and most candidates do not reach the last one. The waiting is what makes the answer worth trusting.',
  },
  {
    slug: 'what-a-tumor-board-does',
    title: 'What a tumor board does',
    summary: 'Several specialists, one table, your case.',
    picture: 'books',
    text: 'In many hospitals, surgeons, oncologists, radiologists and pathologists meet regularly to talk about patients together. They look at the same scans and reports and agree on what to suggest. You can ask whether your case will be discussed, and what was said.',
  },
  {
    slug: 'the-day-before-a-scan',
    title: 'The day before a scan',
    summary: 'Some people call it scanxiety. Here is what others do.',
    picture: 'sea',
    text: 'Waiting for a scan can be harder than the scan. Many people plan something that needs their hands, such as cooking or gardening, and ask a friend to come along. It also helps to know in advance when and how you will hear the result. Ask before you leave the building.',
  },
  {
    slug: 'how-biomarkers-guide-treatment',
    title: 'How biomarkers guide treatment',
    summary: 'Two tumors in the same place may need different medicines.',
    picture: 'dew',
    text: 'Cancer cells carry features that can be measured, such as a changed gene or a protein on their surface. Some medicines work only when such a feature is there. That is why your care team may order more tests on tissue that was already removed, and why it can be worth waiting for them.',
  },
  {
    slug: 'going-back-to-work',
    title: 'Going back to work, in small steps',
    summary: 'Hours, breaks and a word with your manager.',
    picture: 'path',
    text: 'Some people work through treatment, others need months away. If you go back, ask about shorter days, work from home and extra breaks. You decide how much colleagues know. A social worker at your cancer center can explain your rights and help you prepare the conversation.',
  },
  {
    slug: 'vaccines-during-treatment',
    title: 'Vaccines during treatment: ask first',
    summary: 'Some are recommended, some have to wait.',
    picture: 'calendar',
    text: 'Treatment can weaken the body’s defenses. Some vaccines are then especially useful, while those made with live viruses may have to wait. The timing matters too. Ask your care team before you get any vaccine, and tell the people you live with to ask about theirs.',
  },
  {
    slug: 'what-palliative-care-means',
    title: 'Palliative care is not only for the end',
    summary: 'It is help with pain, sleep, worry and more, at any stage.',
    picture: 'lantern',
    text: 'Palliative care treats symptoms and stress. It can begin on the day of the diagnosis and go along with treatment meant to cure. If pain, nausea, poor sleep or worry take up too much of your day, ask your care team for a referral.',
  },
  {
    slug: 'a-garden-on-the-windowsill',
    title: 'A garden on the windowsill',
    summary: 'Something green to look after on slow days.',
    picture: 'garden',
    text: 'Herbs ask for little: light, water and a pot with a hole. If your defenses are low, ask your care team before you touch soil, wear gloves, and let someone else repot. Watching something grow is allowed in any case.',
  },
  {
    slug: 'who-pays-for-what',
    title: 'Who pays for what? Five questions for your insurance',
    summary: 'Have your member number and a pen ready.',
    picture: 'notebook',
    text: 'Ask whether your hospital and doctors are in the network, whether a treatment needs approval first, what your share will be, whether a second opinion is covered, and how to appeal a refusal. Write down the name of the person you spoke to and the date.',
  },
  {
    slug: 'hair-loss-hats-and-honesty',
    title: 'Hair loss, hats and honesty',
    summary: 'Some treatments cause it, many do not.',
    picture: 'hammock',
    text: 'Ask whether your treatment is likely to make your hair fall out, and when. Some people cut it short beforehand, others wait. Scalp cooling can help with certain medicines. Hair usually grows back after treatment ends, at times with a new color or curl.',
  },
  {
    slug: 'friends-who-do-not-call',
    title: 'When friends don’t call',
    summary: 'Silence is often fear of saying the wrong thing.',
    picture: 'two-cups',
    text: 'People who care may still stay away because they don’t know what to say. If you want to, make it easy for them: "You don’t have to say anything clever. Would you come for coffee?" And if you would rather be left alone this week, that is a good answer too.',
  },
  {
    slug: 'keeping-your-records-together',
    title: 'Keeping your records together',
    summary: 'One folder saves many phone calls.',
    picture: 'newspaper',
    text: 'Ask for a copy of every pathology report, scan result and treatment summary. Put the newest on top. A list of your medicines with doses, and the names of everyone who treats you, belongs on the first page. Take the folder along whenever you see somebody new.',
  },
  {
    slug: 'sun-and-treatment',
    title: 'Sun and treatment',
    summary: 'Skin can burn faster than you remember.',
    picture: 'fan',
    text: 'Some cancer medicines and radiation make skin more sensitive to the sun. Shade, a hat, light sleeves and sunscreen help. Treated skin needs extra care, and your team can tell you which creams are fine to use on it.',
  },
];

export function newsCards(origin: string) {
  return newsArticles.map(({ slug, title, summary, picture }) => {
    const uri = `${origin}/site/news/${slug}`;
    return {
      title,
      body: summary,
      sourceName: 'The Morning Bench',
      heroImageUrl: `${origin}/media/${picture}`,
      action: navigatePush('NewsWebView', { uri, category: 'news', bookmarkContent: { title, picture } }),
    };
  });
}
