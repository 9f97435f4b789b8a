import { runApp } from '#/app/runApp';

runApp();
