import { sampleAccounts, startDemoBackend, type DemoBackend } from '../server';
import { signIn } from '../testClient';

let backend: DemoBackend;

beforeAll(async () => {
  backend = await startDemoBackend({ quiet: true });
});
afterAll(() => backend.stop());

test('whoever asks gets an answer that says what it is, and it can be rated', async () => {
  const treatments = 'treatmentSetsInFocusIds%5B%5D=surgery&treatmentSetsInFocusIds%5B%5D=medicines';
  const article = `articleInFocusUrl=${backend.origin}/site/news/going-back-to-work`;
  for (const { email } of sampleAccounts()) {
    const person = await signIn(backend, email);
    for (const agentName of Object.keys(await person.get('/ai-agents/properties'))) {
      const path = `/ai-agents/${agentName}/response`;
      const { response, responseId } = await person.get(`${path}?medicationInFocusKey=ondansetron&${treatments}&${article}`);
      expect(response).toMatch(/^> \*\*This is a sample text\.\*\*/);
      // The longest go to the limit: which paragraphs still fit changes with the day.
      expect(String(response).length).toBeGreaterThan(200);
      expect(String(response).length).toBeLessThanOrEqual(4000);
      expect((await person.send('POST', `${path}/${responseId}/feedback`, { isUpvote: true })).status).toBe(200);
    }
  }
});

test('a draft takes the whole answer along in its address', async () => {
  const person = await signIn(backend, 'new@example.com');
  const originalAiResponse = encodeURIComponent(`## My notes\n\n${'Ü '.repeat(4000)}`);
  const path = `/ai-agents/help-me-ask/share-to-community/response?originalAiResponse=${originalAiResponse}`;
  expect(await person.get(path)).toMatchObject({ response: { post: { content: expect.stringContaining('“My notes”') } } });
});
