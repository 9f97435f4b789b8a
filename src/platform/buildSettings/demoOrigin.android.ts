/** Where the demo backend answers: the emulator's name for the computer it runs on. */
export function demoOrigin(): string {
  return 'http://10.0.2.2:4600';
}
