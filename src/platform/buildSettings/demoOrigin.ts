/** Where the demo backend answers: it serves the browser build too, so there it is the page's own origin. */
export function demoOrigin(): string {
  return process.env.ZORVANE_DEMO_ORIGIN ?? window.location.origin;
}
