import '#/app/storage/readAhead.web';
import '#/platform/lazyStyles.web';

import { runApp } from '#/app/runApp';

runApp();
