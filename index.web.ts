import '#/app/storage/readAhead.web';
import '#/platform/lazyStyles.web';
import './index.ts';
