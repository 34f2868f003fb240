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
  'gifted-charts-core',
];

module.exports = {
  preset: 'jest-expo',
  testTimeout: 45_000, // the first opening loads a screen's code
  resolver: 'react-native-worklets/jest/resolver',
  transform: { '\\.mjs$': 'babel-jest' },
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest.setup.js'],
  setupFilesAfterEnv: ['./jest.after.js'],
  testPathIgnorePatterns: ['/node_modules/', '/journeys/'],
  transformIgnorePatterns: [`/node_modules/(?!(${compiled.join('|')}))`],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1', '^@service/(.*)$': '<rootDir>/service/$1' },
};
