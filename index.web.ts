import './src/base/storage/readAhead.web';
import './src/platform/lazyStyles.web';
import './src/platform/spaceKey.web';

import { runApp } from './src/app/runApp';

runApp();
