import { renderHook } from '@testing-library/react-native';

import { HttpError } from './http';
import { useSendOnce } from './useSendOnce';

interface Dose {
  id: number;
  name: string;
}

const noAnswer = new HttpError('Network Error', { method: 'post', path: '/doses' });

/** A server that stores what it gets and answers as it is told, and the list that the screen has. */
function setUp(stored: Dose[]) {
  const known = [...stored];
  const answers: ('answered' | 'lost on the way' | 'answer lost')[] = [];
  const { current: sendOnce } = renderHook(useSendOnce).result;
  const read = jest.fn(async () => [...stored]);

  async function send(name: string) {
    const answer = answers.shift();
    const dose = { id: stored.length + 1, name };
    if (answer !== 'lost on the way') stored.push(dose);
    if (answer !== 'answered') throw noAnswer;
    return dose;
  }
  return {
    answers,
    read,
    names: () => stored.map(({ name }) => name),
    take: (name: string) => sendOnce(() => send(name), { known, read, isSame: (dose) => dose.name === name }),
  };
}

test('what was stored without an answer counts as sent, and an older one like it does not', async () => {
  const { answers, names, take } = setUp([{ id: 1, name: 'Aspirin' }]);
  answers.push('answer lost', 'lost on the way', 'answered');
  expect(await take('Aspirin')).toEqual({ id: 2, name: 'Aspirin' });
  await expect(take('Aspirin')).rejects.toBe(noAnswer);
  expect(await take('Aspirin')).toEqual({ id: 3, name: 'Aspirin' });
  expect(names()).toEqual(['Aspirin', 'Aspirin', 'Aspirin']);
});

test('the next try looks first whether the one before has arrived after all', async () => {
  const { answers, read, names, take } = setUp([]);
  answers.push('answer lost');
  read.mockRejectedValueOnce(noAnswer);
  await expect(take('Aspirin')).rejects.toBe(noAnswer);
  expect(await take('Aspirin')).toEqual({ id: 1, name: 'Aspirin' });
  expect(names()).toEqual(['Aspirin']);
});
