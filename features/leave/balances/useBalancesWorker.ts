import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useBalanceResponse } from "./requests.ts";

/** Reports the results of assigning, changing and ending balances. */
export const useBalancesWorker = () => useResponseSnackbars("leave", useBalanceResponse());
