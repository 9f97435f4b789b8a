import { identityGuard } from './identityEpoch';

/** How long an answer counts, in ms: a phone can load the app long before it shows it. */
const ANSWER_LASTS = 10_000;

/** A read that can be asked for while the app still loads: the answer serves the first who wants it. */
export class AheadRead<Answer> {
  private ahead?: { answer: Promise<Answer>; askedAt: number; isSamePerson: () => boolean };

  constructor(private readonly read: () => Promise<Answer>) {}

  ask(): Promise<Answer> {
    const answer = this.read();
    this.ahead = { answer, askedAt: Date.now(), isSamePerson: identityGuard() };
    return answer;
  }

  get(): Promise<Answer> {
    const { ahead } = this;
    this.ahead = undefined;
    return ahead?.isSamePerson() && Date.now() - ahead.askedAt < ANSWER_LASTS ? ahead.answer : this.read();
  }
}
