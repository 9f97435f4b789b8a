import { UserStorage } from '#/base/storage/userStorage';

const RELAUNCH_COUNT = 'relaunchCount';

/** Counts how often the app was started with the present user signed in. Each account has a count of its own. */
class SessionCountService {
  async getSessionCount(): Promise<number> {
    return (await UserStorage.getUserNumber(RELAUNCH_COUNT)) ?? 0;
  }

  async resetRelaunchCount(): Promise<void> {
    await UserStorage.setUserNumber(RELAUNCH_COUNT, 0);
  }

  /** The first start begins the count at 0. */
  async incrementRelaunchCount(): Promise<void> {
    const count = await UserStorage.getUserNumber(RELAUNCH_COUNT);
    await UserStorage.setUserNumber(RELAUNCH_COUNT, count === null ? 0 : count + 1);
  }
}

export const sessionCountService = new SessionCountService();
