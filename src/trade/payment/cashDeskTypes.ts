/** Everything that is paid at the cash desk, by the number that screens and servers know it by. */
export const CashDeskType = {
  // money for the balance and for the fund that backs purchase requests
  recharge: 0,
  fund: -1,
  fundOther: -2,
  fundForCases: -3,

  // buying
  buy: 1,
  buyPackage: 301,
  counterOffer: 3,
  counterOfferInCoolDown: 14,
  raiseCounterOffer: 212,
  buyPreSale: 6,
  buyResale: 8,
  /** The deposit of a pre-sale order, and later the rest. */
  payPreSaleInParts: 7,
  payPreSaleInFull: 11,

  // renting
  rent: 2,
  renewLease: 4,
  buyOutLease: 5,
  breachPenalty: 9,
  takeOverLease: 15,
  payLeaseTakeover: 16,
  rentAccount: 12,
  renewAccount: 13,

  // deposits of sellers
  publishPreSale: 101,
  changePreSale: 102,
  supply: 10,
  supplyMany: 18,

  // weapon cases
  buyCases: 17,
  caseOwnerDeposit: 209,
  caseOwnerTopUp: 210,
  payCaseOrder: 211,

  // furnaces and bounties
  createFurnace: 201,
  buyMaterials: 202,
  furnaceDeposit: 203,
  furnaceTopUp: 204,
  createBounty: 205,
  takeBounty: 206,
  payBounty: 207,

  penalty: 208,
} as const;

export type CashDeskType = (typeof CashDeskType)[keyof typeof CashDeskType];
