import { identityGuard } from './identityEpoch';

/** The answer to a request that began before somebody signed in or out: it is about another person. */
export class OutdatedAnswerError extends Error {
  override name = 'OutdatedAnswerError';

  constructor() {
    super('Somebody signed in or out since this was asked.');
  }
}

/**
 * One read of server data for everybody who asks while it runs. Nobody gets an answer from before a sign-in or logout:
 * such a read fails with `OutdatedAnswerError`.
 */
export class SharedRead<T> {
  private running: { answer: Promise<T>; isSamePerson: () => boolean } | undefined;

  constructor(private readonly read: () => Promise<T>) {}

  get(): Promise<T> {
    if (!this.running?.isSamePerson()) this.running = this.start();
    return this.running.answer;
  }

  /** To be called when the data has been changed: an answer from before that reaches nobody, those who wait get the next one. */
  forget(): void {
    this.running = undefined;
  }

  private start() {
    const isSamePerson = identityGuard();
    const answer: Promise<T> = this.read().then((data) => {
      if (!isSamePerson()) throw new OutdatedAnswerError();
      return this.running === running ? data : this.get();
    });
    const running = { answer, isSamePerson };
    const end = () => {
      if (this.running === running) this.forget();
    };
    answer.then(end, end);
    return running;
  }
}
