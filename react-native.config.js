const { existsSync, readdirSync } = require('node:fs');
const { join } = require('node:path');

/** Whether `expo prebuild` put the file into the native project. */
function has(platform, file) {
  const project = join(__dirname, platform);
  return existsSync(project) && readdirSync(project).some(folder => existsSync(join(project, folder, file)));
}

/** Google's analytics stop a build without their keys, so they are linked only where these are. */
const withKeys = {
  platforms: {
    ...(!has('android', 'google-services.json') && { android: null }),
    ...(!has('ios', 'GoogleService-Info.plist') && { ios: null }),
  },
};

module.exports = {
  dependencies: { '@react-native-firebase/app': withKeys, '@react-native-firebase/analytics': withKeys },
};
