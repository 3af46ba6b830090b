export { balanceKind } from "./balances.ts";
