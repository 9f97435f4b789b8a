/**
 * Brings the tester's page to life: it sends each control's change to the demo API and keeps the
 * page in step with the server. Changes go through change, which reports the outcome and then
 * reloads the state; timers reload it as well, so changes made elsewhere appear too. The events
 * come from the framed app's window instead of the server.
 */
const byId = (id) => document.getElementById(id);

/**
 * A body makes it a POST, even an empty object. The answer is parsed before the status is checked,
 * because a refusal carries its message there.
 */
async function ask(path, body) {
  const response = await fetch(`/api/demo/${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  });
  const answer = await response.json();
  if (!response.ok) throw new Error(answer.message);
  return answer;
}

async function change(path, body) {
  try {
    await ask(path, body);
    byId('outcome').textContent = 'Done.';
    await showState();
  } catch (error) {
    byId('outcome').textContent = error.message;
  }
}

async function showState() {
  const state = await ask('switches');
  // Setting a box from code fires no change event, so showing the state does not send it back.
  for (const box of document.querySelectorAll('[data-switch]')) box.checked = state[box.dataset.switch];
  // A flag that is not set becomes the empty choice, while false becomes "false".
  for (const choice of document.querySelectorAll('[data-flag]')) choice.value = String(state.flags[choice.dataset.flag] ?? '');
  byId('failures').textContent = state.failures.map((failure) => JSON.stringify(failure)).join('\n') || 'Nothing fails.';
  // Only unknown devices are added and none removed, so the tester's selection survives each
  // refresh.
  const known = new Set([...byId('devices').options].map(({ value }) => value));
  for (const device of state.devices) if (!known.has(device)) byId('devices').add(new window.Option(device, device));
}

/** Empty fields are left out; numbers and JSON are sent as such. */
function fieldsOf(form) {
  const fields = [...form.elements].filter(({ name, value }) => name && value !== '');
  return Object.fromEntries(
    fields.map(({ name, value, type, dataset }) => [
      name,
      type === 'number' ? Number(value) : 'json' in dataset ? JSON.parse(value) : value,
    ]),
  );
}

/** The framed app keeps what it would have sent to outside services where this page can read it. */
function showEvents() {
  // Until the app has created its store, the list is empty.
  const kept = document.querySelector('iframe').contentWindow.zorvaneEvents?.[byId('eventKind').value] ?? [];
  byId('events').textContent =
    kept
      .slice(-100)
      .reverse()
      .map((entry) => JSON.stringify(entry))
      .join('\n') || 'Nothing yet.';
}

for (const box of document.querySelectorAll('[data-switch]')) {
  box.addEventListener('change', () => change('switches', { [box.dataset.switch]: box.checked }));
}
for (const choice of document.querySelectorAll('[data-flag]')) {
  // "true" and "false" become booleans, and the empty choice becomes null.
  choice.addEventListener('change', () =>
    change('flags', { [choice.dataset.flag]: choice.value ? choice.value === 'true' : null }),
  );
}
for (const button of document.querySelectorAll('button[data-post]')) {
  button.addEventListener('click', () => change(button.dataset.post, JSON.parse(button.dataset.body ?? '{}')));
}
for (const form of document.querySelectorAll('form[data-post]')) {
  form.addEventListener('submit', (event) => {
    // Otherwise the browser would submit the form itself and leave the page.
    event.preventDefault();
    change(form.dataset.post, fieldsOf(form));
  });
}

showState();
setInterval(showState, 3000);
setInterval(showEvents, 1000);
