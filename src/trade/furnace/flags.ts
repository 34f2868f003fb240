/** The server's result codes for a trade-up in the game. */
export enum TradeUpFlag {
  noConnection = 100,
  notNow = 200,
  neverPlayed = 300,
  done = 900,
}
