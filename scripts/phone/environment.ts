type Environment = Record<string, string | undefined>;

/** Under this name a native project keeps what the build was told that wrote it. */
const KEPT = 'PROJECT_SETTINGS';

const { [KEPT]: kept, IS_PRODUCTION_SERVER: isReal } = process.env;
const known: Environment = kept ? JSON.parse(kept) : process.env;
if (isReal === 'true' && known.IS_PRODUCTION_SERVER !== 'true') {
  throw new Error('This native project was written for a sandbox. Delete it, and have it written with all settings');
}

const asked: Environment = {};

/**
 * What a build is told. Xcode and Gradle read the settings anew, each in an environment of its own, so a native project
 * brings those along that it was written with.
 */
export const environment: Environment = new Proxy(asked, {
  get(_, name: string) {
    // CI hands over a setting that it doesn't have as an empty text.
    asked[name] = known[name] || undefined;
    return asked[name];
  },
});

/** The line that sets it all, for shells and for Node alike: both take what stands between these signs as it is. */
export const settingsLine = (): string => `${KEPT}='${JSON.stringify(asked).replaceAll("'", '\\u0027')}'`;
