import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useBalanceResponse } from "./requests.ts";

/** Shows messages about assigned, changed and ended balances. */
export const useBalancesWorker = () => useResponseSnackbars("leave", useBalanceResponse());
