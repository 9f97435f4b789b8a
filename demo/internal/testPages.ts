import { navigate, openArticle } from '../actions';
import type { ContentGraph } from '../content/articles';

type Item = Record<string, unknown>;

const everyMarkdown = `# First heading

## Second heading

### Third heading

A paragraph with **bold** and *italic* words, a [link](https://example.com) and {{a colored word|fontColor: #407996}}.

- A list
- with two points
  - and one below

1. First
2. Second

> A quotation stands apart.

| Day | What | Where |
|---|---|---|
| Monday | Blood test | Laboratory on the second floor |
| Tuesday | Infusion | Day clinic |

#### Fourth heading

What stands under it can be folded away.
`;

const ownLook = {
  version: 2,
  heading1: { color: '#407996' },
  heading2: { color: '#FF7958' },
  paragraph: { fontSize: 18, lineHeight: 28 },
  strong: { color: '#162937' },
  link: { color: '#407996' },
};

/** Pages that staff open from the internal tools: how things look, and where sponsored campaigns lead. */
export function testPage(name: string, origin: string): ContentGraph | undefined {
  const page = pages(origin)[name];
  return page && { entry: name, pages: { [name]: { header: { title: page.title }, content: page.content } } };
}

export const testPageNames = () => Object.keys(pages(''));

function pages(origin: string): Record<string, { title: string; content: Item[] }> {
  const picture = (name: string) => ({ type: 'image', source: `${origin}/media/${name}`, responsive: true, style: { borderRadius: 12 } });
  const words = (markdown: string, more?: Item) => ({ type: 'markdown', markdown, ...more });
  const button = (title: string, action: object) => ({
    type: 'actionButton',
    button: { buttonType: 'primary', title, fullWidth: true, action },
  });
  const landingPage = (title: string, text: string, image: string, ...more: Item[]) => ({
    title,
    content: [picture(image), words(text), words('*This is a sample campaign. Nobody paid for it.*'), ...more],
  });
  const columns = (...content: Item[]) => ({ type: 'cluster', style: { flexDirection: 'row', columnGap: 16 }, content });

  return {
    'style-example': {
      title: 'Styles',
      content: [
        picture('path'),
        words('## A heading\n\nA paragraph under it. [A link](https://example.com).'),
        { type: 'divider' },
        { type: 'collapsible-text', text: `The first paragraph stays.\n\n${'All others can be folded away. '.repeat(8)}` },
        button('A button', openArticle('a-short-walk')),
      ],
    },
    'static-content-cluster-example': {
      title: 'Clusters',
      content: [
        words('### Side by side'),
        columns(words('The left half holds a few words.'), words('The right half holds a few more.')),
        words('### One below the other'),
        { type: 'cluster', content: [words('First.'), { type: 'divider' }, words('Second.')] },
        words('### One in the other'),
        columns(words('Beside these words stand two more lines.'), { type: 'cluster', content: [words('One.'), words('Two.')] }),
      ],
    },
    'style-markdown-example': { title: 'Markdown', content: [words(everyMarkdown)] },
    'extra-markdown-rules-example': {
      title: 'Markdown with a look of its own',
      content: [words(everyMarkdown, { extraMarkdownRules: ownLook })],
    },

    'her2Low-campaign-landing-page': landingPage('About HER2-low', 'It’s the name for results between **positive** and **negative**.', 'signpost'),
    'biomarker-testing-campaign-tested': landingPage('After the test', 'What your result can tell you, and what it can’t.', 'books'),
    'biomarker-testing-campaign-untested': landingPage('Before the test', 'Ask your care team whether testing could help you.', 'notebook'),
    'bone-health-campaign-landing-page': landingPage('Strong bones', 'Walking counts.', 'path'),
    'bone-health-video-campaign-landing-page': landingPage('Strong bones: the video', 'Watch it, then go for a walk.', 'stretch', {
      type: 'video',
      mode: 'inline',
      videoUrl: `${origin}/video/embed/garden`,
      image: { source: `${origin}/media/garden` },
    }),
    'heart-health-campaign-landing-page': landingPage('Heart health during treatment', 'Some treatments call for regular heart checkups.', 'lantern'),
    'caregiver-support-campaign-landing-page': landingPage('Support for caregivers', 'You’re allowed to rest, too.', 'two-cups'),
    'generic-clinical-trials-connect-medical-record': landingPage(
      'Find trials that fit',
      'Your medical records help us find better matches.',
      'envelope',
      button('Connect my records', navigate('Records')),
    ),
    'generic-clinical-trials-thank-you': landingPage('Thank you', 'We’ll let you know when we find a match.', 'dawn'),
  };
}
