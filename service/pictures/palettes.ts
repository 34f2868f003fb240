/** Five colours that go together: ground, shade, main colour, accent, light. */
export type Palette = readonly [string, string, string, string, string];

/**
 * Colours are hex digits without '#', and their position decides their role, so swapping two of
 * them changes which parts of a pattern they paint. In `ember`, 'd9411e' is the main colour and
 * 'f59a23' the accent. The light of `candy`, 'fff1c9', also serves as a mark: the fade in
 * patterns.ts compares against it to choose one of its stops, so both places have to change
 * together.
 */
export const palettes = {
  ember: ['1c1210', '7a1f13', 'd9411e', 'f59a23', 'ffe3a1'],
  ocean: ['071a2b', '0f4c75', '1f8ecf', '5fd3e8', 'e6fbff'],
  forest: ['14211a', '2f5d3a', '5a9a52', 'b6cf6b', 'f2f3c9'],
  violet: ['160f2e', '4b2a8c', '8a4fe0', 'd68bff', 'fbe9ff'],
  candy: ['2a1030', 'b0297a', 'ff5c9a', 'ffb25c', 'fff1c9'],
  mecha: ['17181c', '4a4d55', 'f0f1f4', 'ff7a1a', 'ffffff'],
  redline: ['121214', '26272c', '3b3d44', 'd4232b', 'ff8a7d'],
  mint: ['0d2b2a', '1c6b66', '3cc5a9', 'a6f0c6', 'f5fff4'],
  sand: ['3a2c1c', '7b5f3c', 'b99a67', 'dcc79a', 'f6ecd2'],
  gold: ['3b2208', '8a5a12', 'd69b26', 'f7cf5a', 'fff3c0'],
  ice: ['10243d', '3d74a8', '8cc6ea', 'd0f0ff', 'ffffff'],
  sakura: ['3a1a2b', 'a84a6e', 'f08fb0', 'ffcede', 'fff5f2'],
  neon: ['0b0b1a', '25215a', 'ff2e88', '21e6f0', 'f8f53a'],
  toxic: ['10160a', '35511a', '7fc421', 'd3f53f', 'f9ffd9'],
  slate: ['161c26', '394a60', '6f8bab', 'b3c7da', 'f1f6fb'],
  royal: ['0f1238', '28329a', '3f63f0', 'f2c14b', 'fff2c7'],
  coral: ['2b1b2e', '7b3b5a', 'ef6f6c', 'ffb48a', 'ffecd6'],
  lagoon: ['06222a', '0c6170', '14b8b0', 'ffd166', 'fff8e0'],
  cocoa: ['20140f', '57341f', '9a6236', 'd6a56b', 'f5e0c0'],
  plum: ['1b0d1c', '5a1f4f', 'a8327d', 'f0719a', 'ffd5cf'],
  mono: ['111214', '3b3e44', '7d828b', 'c4c8cf', 'f7f8fa'],
  army: ['1f2418', '454f30', '77804f', 'a9a377', 'd8d1ae'],
  blood: ['160609', '5a0c16', 'a8121f', 'e8453c', 'ffc0a8'],
  arctic: ['1b2a33', '4d6a78', '92b0ba', 'd2e0e3', 'ffffff'],
  sunset: ['24123a', '7a2a6b', 'e2476a', 'ff9a56', 'ffe08a'],
  jade: ['08231a', '0f5a3c', '1aa36a', '8fe3a5', 'f3e9b5'],
  signal: ['141414', '3a3520', 'f5c400', 'ffe75c', 'ffffff'],
  aurora: ['0a1330', '1c4f7c', '22c1a5', 'a3f07a', 'f5c6ff'],
  ruby: ['1a0207', '6e0518', 'd0123a', 'ff5a6e', 'ffd0d0'],
  sapphire: ['030b2e', '0b2f9c', '1b62f5', '52b6ff', 'd8f1ff'],
  emerald: ['02170f', '06563a', '0db56a', '5df0a0', 'e0ffe9'],
  pearl: ['0a0812', '2b1c3f', '5f3f7a', '9f7fb8', 'e5d9ee'],
} satisfies Record<string, Palette>;

/**
 * Patterns list the palettes that suit them by these names. Renaming a palette therefore breaks
 * the build wherever a pattern still uses the old name, instead of failing when a picture is
 * drawn.
 */
export type PaletteId = keyof typeof palettes;
