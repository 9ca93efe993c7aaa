type Environment = Record<string, string | undefined>;

/** The name under which a native project stores the settings that it was written with. */
const KEPT = 'PROJECT_SETTINGS';

const { [KEPT]: kept, IS_PRODUCTION_SERVER: isReal } = process.env;
const known: Environment = kept ? JSON.parse(kept) : process.env;
if (isReal === 'true' && known.IS_PRODUCTION_SERVER !== 'true') {
  throw new Error('This native project was written for a sandbox. Delete it, and have it written with all settings');
}

const asked: Environment = {};

/**
 * The settings of a build. Xcode and Gradle read them again, each in an environment of its own, so a native project
 * brings along the ones that it was written with.
 */
export const environment: Environment = new Proxy(asked, {
  get(_, name: string) {
    // CI passes a missing setting on as an empty text.
    asked[name] = known[name] || undefined;
    return asked[name];
  },
});

/** A line that sets all of these, for shells and for Node: both leave the text between these quotes unchanged. */
export const settingsLine = (): string => `${KEPT}='${JSON.stringify(asked).replaceAll("'", '\\u0027')}'`;
