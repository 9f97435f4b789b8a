import { journey } from './journey';

journey('a first medicine brings an answer, which becomes a message to the care team and a question to the community', async (app) => {
  const { tap, type, press, sees, seesPart, signIn, isAccessible, page, context } = app;
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn('rare@example.com');
  await page.reload();
  await press('Tracker');
  await page.getByRole('tab', { name: 'Medications' }).click();
  await sees('Track your medications');
  await tap('SingleFab');
  await type('MedicationSearchInput', 'zytiga');
  await press('Abiraterone');
  await tap('MedicationSaveButton');
  await press('500 mg', 'Next', 'Take before food', 'Next', 'Other', 'Next', 'Next', 'Save');
  await sees('Current Medications');

  await press('Sum up my medications');
  await sees('What you take, at a glance');
  await tap('AiResponse-thumb-up');
  await page.getByRole('button', { name: 'Remove like' }).waitFor();
  await isAccessible();

  await press('Help me ask my care team', 'Share with care team');
  await press('Grace Whitfield, MD');
  // What has just appeared takes no press that was meant for what stood there before.
  await page.waitForTimeout(400);
  await press('Copy');
  await sees('Message copied to clipboard!');
  await isAccessible();

  await press('Help me ask the community', 'Share to community');
  await press('Treatment days');
  await isAccessible();
  await press('Post', 'Looks good!');
  await press('View post');
  await seesPart('ReactionList');
  await sees(/^My summary talks about/);
});
