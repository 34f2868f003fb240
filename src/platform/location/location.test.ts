import * as Location from 'expo-location';
import { getPosition } from '.';

jest.mock('expo-location', () => ({
  Accuracy: {},
  requestForegroundPermissionsAsync: async () => ({ granted: true }),
  hasServicesEnabledAsync: async () => true,
  getCurrentPositionAsync: jest.fn().mockRejectedValue(new Error('no Google services')),
  getLastKnownPositionAsync: jest.fn(),
}));

test.each([
  [{ coords: { latitude: 31, longitude: 121 } }, { latitude: 31, longitude: 121 }],
  [null, 'late'],
])('who has allowed it isn’t sent to the settings when the phone finds no position: %j', async (lastKnown, found) => {
  jest.mocked(Location.getLastKnownPositionAsync).mockResolvedValue(lastKnown as never);
  expect(await getPosition()).toEqual(found);
});
