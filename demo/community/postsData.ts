/** What has been written before anybody signs in. Those who wrote it are accounts, by their address, or members. */

export const members = [
  'Maya R', 'Tom B', 'Ingrid S', 'Luis P', 'Hannah W', 'Dev K', 'Rosa M', 'Peter N', 'Aisha O', 'Bill T', 'Noor H', 'Clara V',
] as const;

/** Someone who has told nobody their name. */
export const nameless = '';

/**
 * A misspelled member doesn't compile, but any address at `example.com` does. Whether an account
 * exists for it is not checked here, so a new address has to be matched with the accounts by hand.
 */
type Writer = (typeof members)[number] | typeof nameless | `${string}@example.com`;

/**
 * Gives neither a time nor likes, though `commentFor` needs both from a stored comment. Whatever
 * turns samples into stored comments has to supply them.
 */
interface SampleComment {
  /** For those that something else of the sample data leads to. */
  id?: string;
  by: Writer;
  text: string;
}

/**
 * A post as sample data states it, which is simpler than the one the routes serve: an age in place
 * of a time, a number in place of a list of likes, and a writer's name or address in place of an
 * account.
 */
export interface SamplePost {
  /**
   * Needed only where something refers to the post. `answerVoteCard` opens `silver-hair` and votes
   * on its comment `curly-hair`, so renaming either here breaks that card unless it changes too.
   */
  id?: string;
  /**
   * Has to equal a `feed_id` in `feedsData.ts`. It is a plain string, so a typo compiles, and
   * `feedOf` would then refuse the feed that the post names.
   */
  feed: string;
  by: Writer;
  /**
   * Goes to the app as written, since `activityFor` passes text on unchanged. The samples
   * deliberately differ in form: bold Markdown, a Markdown link, a bare web address, an email
   * address and blank lines all occur.
   */
  text: string;
  /**
   * An age rather than a date, so the samples don't become outdated as the calendar moves on. A
   * larger number means an older post.
   */
  minutesAgo: number;
  /**
   * No sample goes above 12, which is also the number of `members`. Keep to that if each like is
   * to come from a different member.
   */
  likes?: number;
  /**
   * May be left out or empty; both mean that nobody has answered.
   */
  comments?: SampleComment[];
  /** Pages and pictures of this backend. */
  preview?: { page: string; title: string; description: string; picture: string };
}

/**
 * Counted in minutes to suit `minutesAgo`, not in milliseconds as in `flags.ts`. So `5 * hour` is
 * 300, and `2 * day` is 2880.
 */
const hour = 60;
const day = 24 * hour;

const longLetter = `I promised some of you I’d write down how the first few months went, so here it is. It’s long. Read it in pieces, or skip it.

**The waiting.** Nobody tells you how much of this is waiting. I packed a bag for it: a scarf, a charger, a book I’d already read, and mints. The second time, I brought a friend who’s good at being quiet. That beat the book.

**The first day of treatment.** I was sure I’d feel everything at once. Mostly I felt cold, then bored, then hungry. The nurse put a warm blanket on me without being asked. I still think about that blanket.

**What I ate.** Whatever stayed down. Toast, soup, cold rice with a little salt. My sister cooked for an army and was crushed when I only had two bites, until we decided two bites was a win. This list helped us: www.example.org/small-meals (check with your own team before you change anything).

**Work.** I told my boss on a Monday and everyone else on a Friday. I wish I’d asked someone to do the second part for me. People mean well, and then you end up comforting them for half an hour.`;

/**
 * Filler that brings the letter up to its length. Twelve copies of about 325 characters, with a
 * blank line before each, come to roughly 3,900, and `longLetter` in front takes the total well
 * past 4000. The cut therefore falls inside a copy, and the letter ends mid-text. `slice` doesn't
 * pad, so shortening these texts a lot would leave the letter under 4000.
 */
const longLetterPart = `**The days after.** They had a rhythm. Day one was fine, day two was a trick, day three was rock bottom, and then it got a little lighter every morning. I started writing it down in round two, and it was the best idea I had all year. On day three I could look at the page and see that day five would be better. It always was.`;

/** As long as people write when they write everything. */
const letterOf4000 = [longLetter, ...Array.from({ length: 12 }, () => longLetterPart)].join('\n\n').slice(0, 4000);

/**
 * Comments walk through these ten in order while the writers under `while-you-wait` move seven
 * places at a time through twelve members. Seven and twelve share no divisor, so all twelve write
 * before one returns, and the same writer repeats the same idea only after 60 comments. Comment 1,
 * for example, is the crosswords by `Peter N`.
 */
const waitingIdeas = [
  'I count the plants. Ours has eleven, and one of them is plastic.',
  'Crosswords, but only the easy ones.',
  'I call my brother. He talks, I listen, and time flies.',
  'Knitting. The scarf is twelve feet long by now.',
  'I walk to the end of the hall and back. Twice, if nobody needs my chair.',
  'Music with my eyes closed. The same three songs every time.',
  'I write down one question for the doctor. Then I usually think of three more.',
  'Honestly? I look at pictures of dogs.',
  'I ask the person next to me how they’re doing. You wouldn’t believe the stories.',
  'Nothing at all. It took me months to learn that’s allowed.',
];

/**
 * Posts stand newest first within each feed but not across the list: the last one is just 15
 * minutes old. Code that needs them by time has to sort them. `small-joys` has no post here or in
 * `manyPosts`, which leaves one feed empty, while `while-you-wait` has 200 comments, enough to
 * need several pages.
 */
export const samplePosts: SamplePost[] = [
  {
    feed: 'breast-cancer',
    by: 'Maya R',
    text: 'First scan since my surgery tomorrow. My lucky socks are packed. What do you all tell yourselves the night before?',
    minutesAgo: 25,
    likes: 7,
    comments: [
      { by: 'Ingrid S', text: 'That a scan doesn’t change anything. It just tells you where you stand. Sleep well, Maya.' },
      { by: 'patient@example.com', text: 'Lucky socks are science. I’ll be thinking of you tomorrow.' },
    ],
  },
  {
    id: 'silver-hair',
    feed: 'breast-cancer',
    by: 'patient@example.com',
    text: 'My hair is getting thin, so I cut it short. Turns out it’s silver underneath! I was all set to hate it. I love it.',
    minutesAgo: 5 * hour,
    likes: 11,
    comments: [
      { id: 'curly-hair', by: 'Clara V', text: 'Mine came back curly. After fifty years of straight hair!' },
      { by: 'long@example.com', text: 'Silver is a color you have to earn.' },
      { by: 'Rosa M', text: 'Good for you! We want to hear all about that haircut.' },
    ],
  },
  {
    feed: 'breast-cancer',
    by: 'Noor H',
    text: 'There’s a gentle movement class this week. I went last time and laughed more than I stretched.',
    minutesAgo: 9 * hour,
    likes: 4,
    preview: {
      page: 'site/webinars/gentle-movement',
      title: 'Gentle movement at home',
      description: 'Half an hour, a chair, and no shoes. For days when you have energy and days when you don’t. Join from your couch with your camera off.',
      picture: 'stretch',
    },
  },
  { feed: 'breast-cancer', by: 'long@example.com', text: letterOf4000, minutesAgo: 2 * day, likes: 12, comments: [{ by: 'Hannah W', text: 'Thank you for day five. I needed that.' }] },
  {
    feed: 'breast-cancer',
    by: nameless,
    text: 'I don’t want to say who I am. I just want to say that I’m scared tonight.',
    minutesAgo: 3 * day,
    likes: 12,
    comments: [
      { by: 'Aisha O', text: 'Then let us sit with you for a while. You don’t have to say anything else.' },
      { by: nameless, text: 'Same here, most nights around three. It passes when the birds start up.' },
    ],
  },
  {
    feed: 'breast-cancer',
    by: 'Hannah W',
    text: 'Things I’ve learned to say: "No, thank you." "Not today." "Could you give me a ride?" The last one was the hardest. There are tips for asking on [this page](https://example.org/asking-for-help). The short version: ask for one small thing, on a certain day, at a certain time.',
    minutesAgo: 6 * day,
    likes: 9,
  },
  { feed: 'breast-cancer', by: 'Ingrid S', text: 'Five years today. I bought a cake and told the baker why. He put a candle on it.', minutesAgo: 16 * day, likes: 12 },
  { feed: 'breast-cancer', by: 'Clara V', text: 'Does anyone else still have their first appointment card? Mine’s in a cookbook.', minutesAgo: 400 * day, likes: 3 },

  {
    feed: 'lung-cancer',
    by: 'Luis P',
    text: 'Made it up the stairs to my apartment without stopping. Third floor! My neighbor applauded.',
    minutesAgo: 50,
    likes: 10,
    comments: [{ by: 'Dev K', text: 'The third floor is a mountain. Way to go!' }],
  },
  {
    feed: 'lung-cancer',
    by: 'Dev K',
    text: 'When people ask, "Did you smoke?" I now say, "Did you bring cake?" It works surprisingly well.',
    minutesAgo: 2 * day,
    likes: 12,
  },
  { feed: 'lung-cancer', by: 'Aisha O', text: 'How do you explain a biomarker test to your mom? Mine thinks it has something to do with pens.', minutesAgo: 8 * day, likes: 5 },

  {
    feed: 'prostate-cancer',
    by: 'Bill T',
    text: 'My doctor says we can watch and wait. My wife says I’ve never waited for anything in my life. Any advice for a beginner?',
    minutesAgo: 3 * hour,
    likes: 6,
    comments: [
      { by: 'prostate.survivor@example.com', text: 'Put the next checkup on the calendar, and plan something fun for the day after. It made the months go faster.' },
    ],
  },
  { feed: 'prostate-cancer', by: 'Peter N', text: 'I’ve started fishing again. I never catch a thing. It’s perfect.', minutesAgo: 20 * day, likes: 8 },

  {
    feed: 'caregivers',
    by: 'caregiver@example.com',
    text: 'Dad ate a whole bowl of soup and asked for more. I went back to the kitchen and cried into the ladle.',
    minutesAgo: 70,
    likes: 12,
    comments: [
      { by: 'Tom B', text: 'I know that ladle.' },
      { by: 'Rosa M', text: 'What kind of soup? Asking for my own dad.' },
    ],
  },
  {
    feed: 'caregivers',
    by: 'Tom B',
    text: 'It took me a year to learn this: you’re allowed to go for a walk. Nothing falls apart in forty minutes. And if you want company, write to walks@example.org.',
    minutesAgo: 4 * day,
    likes: 9,
  },

  {
    id: 'while-you-wait',
    feed: 'treatment-days',
    by: 'Rosa M',
    text: 'What do you do while you wait? I’ve tried everything on my phone, and I still have four rounds to go.',
    minutesAgo: 15,
    likes: 8,
    comments: Array.from({ length: 200 }, (_, index) => ({
      by: members[(index * 7) % members.length] ?? nameless,
      text: waitingIdeas[index % waitingIdeas.length] ?? '',
    })),
  },
];

/**
 * There are 19 of these and 17 `questions`. The two numbers share no divisor, so `manyPosts` makes
 * 19 * 17 = 323 different texts before one repeats. Lists of equal length would pair the same
 * lines every time and give only as many texts as one list has entries.
 */
const moments = [
  'Round three is done.', 'Long day today.', 'Got the chair by the window!', 'My veins were playing hide-and-seek this morning.', 'I slept eight hours.',
  'Ginger tea again.', 'The bus was late, and so was my doctor.', 'New nurse today, so kind.', 'I forgot my book.', 'Halfway through.',
  'Blood counts are up.', 'Everything tastes like pennies.', 'My daughter came along.', 'I wore my good shoes.', 'They moved my appointment.',
  'It snowed while I sat there.', 'I took the long way home.', 'Someone left a puzzle out.', 'The blanket was warm.',
];

/**
 * Each line can follow any of the `moments`, so a new one must make sense after all of them. Post
 * 19, for instance, starts the moments over but has reached the third question: "Round three is
 * done. Any tips for cold hands?"
 */
const questions = [
  'What do you eat afterwards?', 'How do you get your energy back?', 'Any tips for cold hands?', 'Which questions do you ask first?',
  'What do you watch when you can’t read?', 'How long before you feel like going out again?', 'Do you tell people at work?',
  'I’m proud of all of us.', 'That’s all I wanted to say.', 'How was yours?', 'Is it just me, or does the clock in there run slow?',
  'Next time, I’m bringing mints.', 'Small steps.', 'Who drives you home?', 'I’ll take it.', 'What did you do to celebrate?',
  'Tomorrow is for the couch.',
];

/** Enough to scroll for a long time; they grow older faster and faster. */
export function manyPosts(count: number): SamplePost[] {
  // Built from the index alone, with no chance involved, so the same `count` gives the same posts
  // apart from the moment they are dated from. Ages only rise, which puts the newest first: post 0
  // is 40 minutes old, post 1 is 49, post 10 is 260, and post 100 is 15,740, or about eleven days.
  // Likes stay between 0 and 12, and every third post gets one comment. A `count` of 0 gives an
  // empty list.
  return Array.from({ length: count }, (_, index) => ({
    feed: 'treatment-days',
    by: members[(index * 5) % members.length] ?? nameless,
    text: `${moments[index % moments.length]} ${questions[index % questions.length]}`,
    minutesAgo: 40 + Math.round(index * 7 + index ** 2 * 1.5),
    likes: (index * 7) % 13,
    comments: index % 3 === 0 ? [{ by: members[index % members.length] ?? nameless, text: waitingIdeas[index % waitingIdeas.length] ?? '' }] : [],
  }));
}
