/**
 * The fields of responses that hold numbers. Some servers send them as texts, so every response is read here once.
 * Amounts that are shown as the server has written them (`moneyAsGiven`) aren’t among them: "12.50" stays so.
 */
const numberFields = [
  'accountid_other AcutalPay AddCount AddSource AddState AdvancedMoney AllAvailableWaitSettlementMoney',
  'AllMaterialPrice AllUsedWaitSettlementMoney AlreadyPaddedCount Amont AncientRarity',
  'AnXinBuyDiff AppForceUpdate appid AppNotify AssetCount AssetStatus AuditStatus AutoReceive',
  'AvailableWaitSettlementMoney AvgFahuoRate AvgFaHuoTime AvgMoney AvgPaintWear AvgPrice AviliableRate B balance',
  'BasePrice BelongTo BindWay Bond BondMoney BondRemaining BottomPrice BurTotalPrice BuyAmount BuyCount',
  'BuyerContractStatus BuyerFee BuyerPay BuyerPrice BuyPrice CancelOrderSeconds CancelType CanPublishCount',
  'CanRefundAmount CapCount CapitalPreservationCount CapitalPreservationRate CapRate CashOut CashOutMoney CashRate',
  'CDKType CDTimeSec CKPrice ClaimFeeRate ClaimFreeWithDepositCompensation ClaimStatus',
  'ClaimType Code CodeType Compatibility CompensationMoney ComplaintStatus CompletedCount confirmation_type',
  'ConfirmOrderNumber CoolingTime Count CouponMoney creation_time CurCount CurentPage CurMaxPrice CurrentPrice',
  'CurrentRate CurrentRole DaysLeft DefaultRentDay DefaultTradeType DelistingSuccessCount',
  'DelivererCancelSubletTimers DeliveryTime Deposit DepositAmount Deposite Deposits',
  'DetailOrderState DetailsState Diff DiffPrice EarlyDay EdgraduationState EducationState EndValue ErrorCode',
  'ErrorType EscrowTime EstimatedIncome ExceptionTime Expenditure ExpirationTime',
  'Expire ExpireTime ExtensionTab Exterior Face FaceMoney Fade FadeMax FadeMin FaHuoOrderNumber FailCount',
  'FeeRate FetchStatus FinalAmount FinishTotal FixedRatio Flag FormulaListStatus FormulaStatus FQNum Frozen FurnaceCount',
  'FurnaceOpenRate G GainRatio GiftType GoldenCount GoldenRate GoodsCount GoodsType GuardStatus',
  'HBFQBaseAmount HBFQFreeFeeTime HBFQNum HiredThugState HirePrice Hot HourRentMoney HttpStatusCode InCome Income',
  'IncomeAmount IncomeForDay IncomePrice IncomeValue IntegrityOweMoney IntegrityOweMoney2 IntegrityPayType',
  'InterestDiscount InvitationNumber InviteState IsAllowPW IsCertificate IsShowGoodDetails IsWebDelivery',
  'JudgmentNotice LabelType LaterRedType LeasedDay LeftAddFormulaCount LeftCount LeftTime',
  'LegendaryRarity Level ListType LoginType LongPrice LongRentDay LongRentPrice ',
  'LotteryExpireHour LotteryOverTime LowestPrice LuckyFurnaceTipType LuckyState MarketPrice MaterialPrice',
  'MaterialSource MaterialState MatsPrice MaxAmount MaxCashOutMoney MaxFee MaxFloatValue MaximumMultiple MaxIncome',
  'MaxMoney MaxOutRate MaxPrice MaxPurchasePrice MaxRate MaxRentDay MaxRentHours MaxSellPrice MaxWear MeetMoney',
  'MinCashOutMoney MinFee MinFloatValue MinimumDiscount MinIncome MinMoney MinPrice MinRentHour MinRentHours',
  'MinSellPrice MinWear Money MoneyType multi_choose Multiple MythicalRarity NeedPayMoney NeedSellerFeeRate',
  'NeedSupplementaryMoney NeedWaitBoxCount NeedWaitUserCount NewUserCount NoDisturbanceEndTime',
  'NoDisturbanceStartTime NoReadCount NotPayOrderNumber NotSendGoodsCount NumberOfParticipants OpenCount',
  'OptCostRate OptimizationScore OrderState OrderStatus OrderTreadType OrderType OriginalPrice OutputProbability',
  'OutRate PageIndex PageSize PaintIndex PaintSeed Pattern PayAmount PayStatus PayType player_level PlayersCount Popularity',
  'PreSaleBottomPrice PreSaleCount PreSaleDeposit PreSaleDepositRatio PreSaleSuccessCount Price PriceRank PriceType',
  'ProductCount Profit ProgressStatus PublicCount PublicTotalPrice PublishState PunishMoney PurchaseMoney',
  'PurchaseUnitPrice QGMaxPrice QGTopPrice QGTotal Quality Quota R RareRarity Rarity RarityNew Rate Ratity',
  'RealBoomRate RealEstimateValue RealOutRate RealPrice RealProbability RealWear RechargeSecond',
  'RecordType RecoverAmount ReferencePrice RefPrice RefSellPrice RefundAmount Relation ReletAmount',
  'ReletDay ReletDay3Multiple Remaining RemainingAmount RemainingCount RemainingTime Rent10Hours',
  'Rent168Hours Rent24Hours Rent5Hours Rent7Hours Rent8Hours RentAmount RentDay RentDayMax RentDayMax3Multiple',
  'RentDayMin RentDeposits RentExpire RentFeeRate RentFreeDay RentFreeTimes RentGoodsBottomDeposits',
  'RentGoodsBottomPrice RentGoodsTotal RentHours RentMaxDay RentMinDay RentPrice RentSuccessCount RentTotalAmount',
  'RentTotalHours ReplaceCount ReplaceLevel ReplaceMaxWear ReplaceMinWear ReplaceState ReplactState ReSellPrice',
  'ResellStatus ResetStatus ResidueQuota Responsible ResultCode ResultCount ResultEstimateCost',
  'ResultPrice RevertEarlyDay RevertTimeoutDay RewardMoney RewardNumber RewardRate RMBPrice Role',
  'RoleType SaleSuccessCount SaveTradeCount SellCount sellDate SellerFee SellerNotSendOfferCancelOrderTime',
  'SellerPrice SellingPrice SellingTotal SellMinPrice SellOrderAmount SellOrderAmount2 SellOrderCount SellPrice',
  'SellPriceMin SellTotalPrice SellType SendConfirmSupplyOfferTime SendOfferAfterCancelExpiry',
  'SendOfferAfterCancelTotalTime SendOfferRole ServiceFee ServiceTime ShortPrice ShortRentPrice ShouHuoOrderNumber',
  'SignRentBrokerageContractExceptionTime SignState SimulaMaxResultPrice SimulaResultMaxPrice SimulatedProbability',
  'SJPrice SJRole Slot SMSNotify Sort SortNo Source SPBNumber',
  'SpecialStyle StartingCount StartValue State Status StatusCode steamAccountStatus SteamCount SteamPrice',
  'StockCount StockStatus Style SublessorFreeRentDay SubletGiveOutVoucher SubletGiveRentFreeTimes SubletLongRentPrice',
  'SubletOrderBuyerCancelTimes SubletRentPrice SubletSellerFreeRentDay SuccessCount SuccessRate SuggestPrice',
  'SumBasePrice SumCount SumIncome SumRiseAndFallPrice SumSellPrice SupportSublet SynthesisRate SystemNotify',
  'SystemNumber TeamRole TeamSize TemplateEnd TemplateStart time_created timecreated TimeoutDay TimeoutRentDay TodayIncome',
  'TopPrice Total TotalCapRate TotalCount TotalDeposits TotalMoney TotalPrice TotalRecord',
  'TotalRefPrice TotalRrice ToTalSec TotalSellPrice trade_offer_state TradeNumber TradeSteamCount',
  'TradeType TradeTypes TransAmount TransCount TransFee TransferFee TransferOut TransferRate type UnitPrice',
  'UpdateTime USDPrice UsedQuota UseMoney UserAddPrice UserAddRate UserRole UserType WaitSettlementMoney WantToBuyPrice Wear',
  'WearAmount WearMax WearMin WearValue WearValueEnd WearValueStart WithdrawalMoney',
  'WrappedSticker YesterDayIncome YunPreMinPrice YunReplaceState ZelSystemType',
];

const names = new Set(numberFields.flatMap((line) => line.split(' ')));
export const isNumberField = (name: string): boolean => names.has(name);
/** Other texts stay as they are: a `Status` may be 2 or "Processing". */
const isNumber = /^-?\d+(\.\d+)?(e[-+]?\d+)?$/i;

/** The envelope of every response, which is never taken for a missing record. */
const envelope: readonly string[] = ['StatusData', 'ResultData'];
/** Whether a field names the thing that its record is about. */
const isIdentity = (field: string): boolean => !isNumberField(field) && /(Id|ID|Num|No|Name|Description)$/.test(field);
const isBlank = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.values(value).every((each) => isBlank(each)));

/**
 * Whether the server means "none" by a record of empty fields. Only records with an id, a name or a description count: totals may be all
 * zeros.
 */
const isMissing = (record: object): boolean => isBlank(record) && Object.keys(record).some(isIdentity);

function read(value: unknown, name: string): unknown {
  if (typeof value === 'string') {
    if (!isNumberField(name)) return value;
    return value === '' ? null : isNumber.test(value) ? Number(value) : value;
  }
  if (Array.isArray(value)) value.forEach((each, at) => (value[at] = read(each, name)));
  else if (value && typeof value === 'object') {
    const record = value as Record<string, unknown>;
    for (const field in record) {
      const content = read(record[field], field);
      const isRecord = !!content && typeof content === 'object' && !Array.isArray(content);
      record[field] = isRecord && !envelope.includes(field) && isMissing(content) ? null : content;
    }
  }
  return value;
}

/**
 * Reads the fields of a parsed response, in place. Numbers become numbers, and a record within another is `null` where the server has sent
 * one of empty fields for "none". All else stays as it came: ids go back to the server as they are.
 */
export const readFields = <Data>(data: Data): Data => read(data, '') as Data;
