/** Where the demo backend answers: `npm run android` lets phones and emulators reach the computer's port as their own. */
export function demoOrigin(): string {
  return 'http://localhost:4600';
}
