import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useBalanceResponse } from "./requests.ts";

/** Tells how it went when balances were assigned, changed or ended. */
export const useBalancesWorker = () => useResponseSnackbars("leave", useBalanceResponse());
