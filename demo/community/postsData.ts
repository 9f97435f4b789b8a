/** What has been written before anybody signs in. Those who wrote it are accounts, by their address, or members. */

export const members = [
  'Maya R', 'Tom B', 'Ingrid S', 'Luis P', 'Hannah W', 'Dev K', 'Rosa M', 'Peter N', 'Aisha O', 'Bill T', 'Noor H', 'Clara V',
] as const;

/** Someone who has told nobody their name. */
export const nameless = '';

type Writer = (typeof members)[number] | typeof nameless | `${string}@example.com`;

interface SampleComment {
  /** For those that something else of the sample data leads to. */
  id?: string;
  by: Writer;
  text: string;
}

export interface SamplePost {
  id?: string;
  feed: string;
  by: Writer;
  text: string;
  minutesAgo: number;
  likes?: number;
  comments?: SampleComment[];
  /** Pages and pictures of this backend. */
  preview?: { page: string; title: string; description: string; picture: string };
}

const hour = 60;
const day = 24 * hour;

const longLetter = `I promised some of you to write down how the first months went, so here it is. It is long. Read it in pieces, or not at all.

**The waiting.** Nobody tells you how much of this is waiting. I had a bag for it: a scarf, a charger, a book that I had read before, and mints. The second time I took a friend who is good at silence. That was better than the book.

**The first day of treatment.** I was sure that I would feel everything at once. In truth I mostly felt cold, and bored, and then hungry. The nurse put a warm blanket on me without asking. I still think of that blanket.

**What I ate.** Whatever stayed. Toast, soup, cold rice with a little salt. My sister cooked for an army and was sad that I only took two spoons, until we agreed that two spoons were a success. There is a list that helped us: www.example.org/small-meals (ask your own team before you change anything).

**Work.** I told my boss on a Monday and the others on a Friday. I wish I had asked somebody to do the second part for me. People mean well, and then you comfort them for half an hour.`;

const longLetterPart = `**The days after.** They had a rhythm. The first was fine, the second was a trick, the third was the floor, and then it got lighter every morning. I wrote it down from the second round on, and that was the best idea I had all year: on the third day I could look at the page and read that the fifth would be better. It always was.`;

/** As long as people write when they write everything. */
const letterOf4000 = [longLetter, ...Array.from({ length: 12 }, () => longLetterPart)].join('\n\n').slice(0, 4000);

const waitingIdeas = [
  'I count the plants. Ours has eleven, and one of them is plastic.',
  'Crosswords, but only the easy ones.',
  'I call my brother. He talks, I listen, time goes.',
  'Knitting. The scarf is four meters long by now.',
  'I walk to the end of the corridor and back. Twice, if nobody needs the chair.',
  'Music with my eyes closed. The same three songs every time.',
  'I write down one question for the doctor, and then usually three more.',
  'Honestly? I look at pictures of dogs.',
  'I ask the person next to me how they are. You would not believe the stories.',
  'Nothing at all. It took me months to learn that this is allowed.',
];

export const samplePosts: SamplePost[] = [
  {
    feed: 'breast-cancer',
    by: 'Maya R',
    text: 'First scan after surgery tomorrow. I have packed my lucky socks. What do you tell yourselves the night before?',
    minutesAgo: 25,
    likes: 7,
    comments: [
      { by: 'Ingrid S', text: 'That the scan only reads what is there already. It changes nothing, it tells. Sleep well, Maya.' },
      { by: 'patient@example.com', text: 'Lucky socks are science. Thinking of you tomorrow.' },
    ],
  },
  {
    id: 'silver-hair',
    feed: 'breast-cancer',
    by: 'patient@example.com',
    text: 'My hair is coming back, and it is silver. I had planned to hate it. I love it.',
    minutesAgo: 5 * hour,
    likes: 11,
    comments: [
      { id: 'curly-hair', by: 'Clara V', text: 'Mine came back curly. After fifty years of straight hair!' },
      { by: 'long@example.com', text: 'Silver is a color that one has to earn.' },
      { by: 'Rosa M', text: 'We want to hear about the first haircut.' },
    ],
  },
  {
    feed: 'breast-cancer',
    by: 'Noor H',
    text: 'There is a talk about gentle movement this week. I went last time and laughed more than I stretched.',
    minutesAgo: 9 * hour,
    likes: 4,
    preview: {
      page: 'site/webinars',
      title: 'Gentle movement at home',
      description: 'Half an hour, a chair and no shoes. For days with energy and for days without. Join from your sofa, camera off.',
      picture: 'stretch',
    },
  },
  { feed: 'breast-cancer', by: 'long@example.com', text: letterOf4000, minutesAgo: 2 * day, likes: 12, comments: [{ by: 'Hannah W', text: 'Thank you for the fifth day. I needed that.' }] },
  {
    feed: 'breast-cancer',
    by: nameless,
    text: 'I don’t want to say who I am. I only want to say that I am scared tonight.',
    minutesAgo: 3 * day,
    likes: 12,
    comments: [
      { by: 'Aisha O', text: 'Then let us sit here with you for a while. You don’t have to say anything else.' },
      { by: nameless, text: 'Same here, most nights around three. It passes when the birds begin.' },
    ],
  },
  {
    feed: 'breast-cancer',
    by: 'Hannah W',
    text: 'Things I have learned to say: "No, thank you." "Not today." "Could you drive me?" The last one was the hardest. Tips for asking are at [this page](https://example.org/asking-for-help), the short version is: ask for one small thing, with a day and an hour.',
    minutesAgo: 6 * day,
    likes: 9,
  },
  { feed: 'breast-cancer', by: 'Ingrid S', text: 'Five years today. I bought a cake and told the baker why. He put a candle on it.', minutesAgo: 16 * day, likes: 12 },
  { feed: 'breast-cancer', by: 'Clara V', text: 'Does anybody else still keep the first appointment card? Mine is in a cookbook.', minutesAgo: 400 * day, likes: 3 },

  {
    feed: 'lung-cancer',
    by: 'Luis P',
    text: 'Climbed the stairs to my own apartment without a break. Third floor. The neighbor applauded.',
    minutesAgo: 50,
    likes: 10,
    comments: [{ by: 'Dev K', text: 'Third floor is a mountain. Well done!' }],
  },
  {
    feed: 'lung-cancer',
    by: 'Dev K',
    text: 'When people ask "did you smoke?" I now say "did you bring cake?" It works surprisingly well.',
    minutesAgo: 2 * day,
    likes: 12,
  },
  { feed: 'lung-cancer', by: 'Aisha O', text: 'How do you explain a biomarker test to your mother? Mine thinks it has to do with pens.', minutesAgo: 8 * day, likes: 5 },

  {
    feed: 'prostate-cancer',
    by: 'Bill T',
    text: 'My doctor says that we may wait and watch. My wife says that I have never in my life waited for anything. Any advice for beginners?',
    minutesAgo: 3 * hour,
    likes: 6,
    comments: [
      { by: 'prostate.survivor@example.com', text: 'Put the next check-up in the calendar and then plan something nice for the day after it. That made the months shorter.' },
    ],
  },
  { feed: 'prostate-cancer', by: 'Peter N', text: 'I have started to fish again. I catch nothing. It is perfect.', minutesAgo: 20 * day, likes: 8 },

  {
    feed: 'caregivers',
    by: 'caregiver@example.com',
    text: 'Dad ate a whole bowl of soup and asked for more. I went to the kitchen and cried into the ladle.',
    minutesAgo: 70,
    likes: 12,
    comments: [
      { by: 'Tom B', text: 'I know that ladle.' },
      { by: 'Rosa M', text: 'What kind of soup? Asking for my own father.' },
    ],
  },
  {
    feed: 'caregivers',
    by: 'Tom B',
    text: 'A reminder that took me a year: you may go for a walk. Nothing breaks in forty minutes. And if you want company, write to walks@example.org.',
    minutesAgo: 4 * day,
    likes: 9,
  },

  {
    id: 'while-you-wait',
    feed: 'treatment-days',
    by: 'Rosa M',
    text: 'What do you do while you wait? I have tried everything on my phone, and I still have four rounds to go.',
    minutesAgo: 15,
    likes: 8,
    comments: Array.from({ length: 200 }, (_, index) => ({
      by: members[(index * 7) % members.length] ?? nameless,
      text: waitingIdeas[index % waitingIdeas.length] ?? '',
    })),
  },
];

const moments = [
  'Round three is done.', 'Long day today.', 'The chair by the window was free!', 'My veins were shy this morning.', 'I slept eight hours.',
  'Ginger tea again.', 'The bus was late and so was my doctor.', 'New nurse, very kind.', 'I forgot my book.', 'Halfway through.',
  'Blood counts are up.', 'Everything tastes of coins.', 'My daughter came along.', 'I wore my good shoes.', 'They moved my appointment.',
  'It snowed while I sat there.', 'I took the long way home.', 'Somebody had left a puzzle.', 'The blanket was warm.',
];

const questions = [
  'What do you eat afterwards?', 'How do you get your energy back?', 'Does anybody have a tip for cold hands?', 'Which questions do you ask first?',
  'What do you watch when you can’t read?', 'How long does it take you until you want to go out again?', 'Do you tell people at work?',
  'I am proud of all of us.', 'That is all I wanted to say.', 'How was yours?', 'Is it only me, or is the clock in there slower?',
  'Next time I will bring mints.', 'Small steps.', 'Who drives you home?', 'I will take it.', 'What did you do to celebrate?',
  'Tomorrow is for the sofa.',
];

/** Enough to scroll for a long time; they grow older faster and faster. */
export function manyPosts(count: number): SamplePost[] {
  return Array.from({ length: count }, (_, index) => ({
    feed: 'treatment-days',
    by: members[(index * 5) % members.length] ?? nameless,
    text: `${moments[index % moments.length]} ${questions[index % questions.length]}`,
    minutesAgo: 40 + Math.round(index * 7 + index ** 2 * 1.5),
    likes: (index * 7) % 13,
    comments: index % 3 === 0 ? [{ by: members[index % members.length] ?? nameless, text: waitingIdeas[index % waitingIdeas.length] ?? '' }] : [],
  }));
}
