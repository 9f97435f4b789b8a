import type { BuildSettingName } from '../../../app.config';

/** Every setting of the build under the name of its environment variable; empty when it has no value. */
export type BuildSettings = Readonly<Record<BuildSettingName, string>>;
