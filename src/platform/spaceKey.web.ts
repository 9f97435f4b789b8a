/*
 * With the keyboard, React Native's components for browsers let the space key press buttons only. Here it works all that
 * can be ticked or chosen too, as people know it from other pages.
 */
const CHOICES = ['checkbox', 'radio', 'switch'];

document.addEventListener('keydown', (event) => {
  const { key, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || target instanceof HTMLInputElement) return;
  if (!CHOICES.includes(target.getAttribute('role') ?? '')) return;
  // It would scroll the page.
  event.preventDefault();
  target.click();
});
