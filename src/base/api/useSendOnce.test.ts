import { renderHook } from '@testing-library/react-native';

import { HttpError } from './http';
import { useSendOnce, type SentEntries } from './useSendOnce';

interface Dose {
  id: number;
  name: string;
}

const noAnswer = new HttpError('Network Error', { method: 'post', path: '/doses' });

/** A server that stores what it gets and answers as it is told, and the list that the screen has. */
function setUp(stored: Dose[], { isListLoaded = true } = {}) {
  const known = isListLoaded ? [...stored] : undefined;
  const answers: ('answered' | 'lost on the way' | 'answer lost')[] = [];
  const read = jest.fn(async () => [...stored]);

  async function store(dose: Dose): Promise<Dose> {
    const answer = answers.shift();
    if (answer !== 'lost on the way') stored[dose.id - 1] = dose;
    if (answer !== 'answered') throw noAnswer;
    return dose;
  }
  const doses: SentEntries<string, Dose> = {
    send: (name) => store({ id: stored.length + 1, name }),
    known: () => known,
    read,
    isSame: (dose, name) => dose.name === name,
    change: ({ id }, name) => store({ id, name }),
  };
  const { current: take } = renderHook(() => useSendOnce(doses)).result;
  return { answers, read, names: () => stored.map(({ name }) => name), take };
}

test('what was stored without an answer counts as sent, and an older one like it does not', async () => {
  const { answers, names, take } = setUp([{ id: 1, name: 'Aspirin' }]);
  answers.push('answer lost', 'lost on the way', 'answered');
  expect(await take('Aspirin')).toEqual({ id: 2, name: 'Aspirin' });
  await expect(take('Aspirin')).rejects.toBe(noAnswer);
  expect(await take('Aspirin')).toEqual({ id: 3, name: 'Aspirin' });
  expect(names()).toEqual(['Aspirin', 'Aspirin', 'Aspirin']);
});

test('the next try looks first whether the one before has arrived after all, and gives it what stands there now', async () => {
  const { answers, read, names, take } = setUp([]);
  answers.push('answer lost', 'answer lost', 'answered');
  read.mockRejectedValueOnce(noAnswer);
  await expect(take('Asprin')).rejects.toBe(noAnswer);
  await expect(take('Aspirin')).rejects.toBe(noAnswer);
  expect(await take('Aspirin 100')).toEqual({ id: 1, name: 'Aspirin 100' });
  expect(names()).toEqual(['Aspirin 100']);
});

test('a list that cannot be read keeps nobody from sending, but from sending twice', async () => {
  const { answers, read, names, take } = setUp([{ id: 1, name: 'Ibuprofen' }], { isListLoaded: false });
  answers.push('answer lost');
  read.mockRejectedValueOnce(noAnswer).mockRejectedValueOnce(noAnswer).mockRejectedValueOnce(noAnswer);
  await expect(take('Aspirin')).rejects.toBe(noAnswer);
  await expect(take('Aspirin')).rejects.toBe(noAnswer);
  expect(await take('Aspirin')).toEqual({ id: 2, name: 'Aspirin' });
  expect(names()).toEqual(['Ibuprofen', 'Aspirin']);
});
