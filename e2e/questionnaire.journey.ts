import assert from 'node:assert/strict';

import { journey } from './journey';

journey('the questions about the diagnosis, from a card on Home to what follows them', async (app) => {
  const { tap, type, sees, seesPart, isAccessible, page } = app;
  const choose = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last().click();
  const next = () => tap('QuestionNextButton');
  /** Closes the app and starts it again. */
  const restart = async () => {
    await page.reload();
    await sees('Tell us about your diagnosis');
  };

  await tap('AuthenticationSignInButton');
  await tap('EmailLoginButton');
  await type('EmailInput', 'patient@example.com');
  await type('PasswordInput', 'Sample123');
  await tap('EmailLoginButton');
  await sees('Good to have you here');
  await restart();

  await choose('Begin');
  await sees('Before you begin');
  await isAccessible();
  await next();
  await choose('Yes');
  await sees('When did you hear the diagnosis?');
  await tap('BackButton');
  await sees('Has a biopsy confirmed your cancer?');
  await choose('I’m waiting for the result');
  await choose('I know the month');
  await tap('SingleSelectQuestionOption0DatePickerButton');
  await page.getByLabel('Date', { exact: true }).fill('2025-03-10');
  await choose('Confirm');
  await isAccessible();
  await next();
  await sees('Which stage is it?');

  await restart();
  await choose('Begin');
  await choose('Stage IV');
  await choose('Bones');
  await choose('Liver');
  await isAccessible();
  await next();
  await sees('Which results do you have already?');
  await choose('Scans');
  await next();
  await sees('What treatment have you had?');
  await choose('Surgery');
  await next();
  await choose('I haven’t seen them yet');
  await choose('Being tired');
  await next();
  await choose('Someone else');
  await type('SingleSelectQuestionOption2CustomTextInput', 'My neighbor');
  await next();
  await type('TextQuestionInput', 'City hospital');
  await next();
  await sees('What are you looking forward to?');
  await next();

  await sees('Confirmed by a biopsy: I’m waiting for the result');
  await sees('Diagnosed: March 2025');
  await sees('By your side: Someone else (My neighbor)');
  await isAccessible();
  await tap('SummaryItem2EditButton');
  await choose('Stage II');
  await sees('Stage: Stage II');
  assert.equal(await page.getByText('Spread to: Bones, Liver').filter({ visible: true }).count(), 0);
  await tap('SubmitButton');
  await seesPart('FinalizeQuestionnaire');
  await sees('Your Home now shows what fits your diagnosis.');
  await choose('Go to Home');
  await sees('Hi, Grace');
  await page.getByText('Tell us about your diagnosis').waitFor({ state: 'hidden' });
});
