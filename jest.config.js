const compiled = [
  'react-native',
  '@react-native',
  'expo',
  '@expo',
  '@react-navigation',
  'nitro-core',
  '@shopify/flash-list',
  '@native-html',
  'stringify-entities',
  'character-entities',
  'lucide-react-native',
  'qr/',
];

const project = {
  resolver: 'react-native-worklets/jest/resolver',
  transform: { '\\.mjs$': 'babel-jest' },
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest.setup.js'],
  setupFilesAfterEnv: ['./jest.after.js'],
  // `scripts/test.js` starts jest: taken for a test, it would start it again and again.
  testPathIgnorePatterns: ['/node_modules/', '/journeys/', '/scripts/'],
  transformIgnorePatterns: [`/node_modules/(?!(${compiled.join('|')}))`],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1', '^@service/(.*)$': '<rootDir>/service/$1' },
};

module.exports = {
  maxWorkers: 4,
  globalSetup: './scripts/callTypes.js',
  // Workers keep what every test file loaded. At the end they need longer to free it than jest waits: its warning that one “has failed to
  // exit gracefully” doesn’t mean that a test has left something open.
  workerIdleMemoryLimit: '1GB',
  testTimeout: 120_000, // the first opening loads a screen’s code, on a busy machine for a minute
  projects: [
    { ...project, preset: 'jest-expo/ios' },
    // Android opens every screen, too, with the answers of another server.
    { ...project, preset: 'jest-expo/android', testMatch: ['**/routes.test.ts'] },
  ],
};
