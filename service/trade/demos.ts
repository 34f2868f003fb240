/** What the trades begin with: each adds its rows when it is imported. */
import './accountRentals/demo';
import './bounties/demo';
import './cases/demo';
import './cloudReplaces/demo';
import './formulas/demo';
import './furnaces/demo';
import './leases/demo';
import './luckyFurnaces/demo';
import './orders/counterOffersDemo';
import './orders/demo';
import './products/demo';
