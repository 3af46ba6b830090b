import { useMemo } from "react";
import { coreSlice } from "./coreSlice.ts";
import { useAppDispatch, useAppSelector } from "./hooks.ts";

const { init, clear, touchPageError } = coreSlice.actions;

export function usePageError() {
  const pageError = useAppSelector((state) => state.core.pageError);
  const dispatch = useAppDispatch();
  const operations = useMemo(
    () => ({
      /** Converts a saved language to the current format. */
      init: () => void dispatch(init()),
      /** Signs out by resetting the whole store. */
      clear: () => void dispatch(clear()),
      updatePageError: (status: number | null) => void dispatch(touchPageError(status)),
    }),
    [dispatch],
  );
  return { pageError, ...operations };
}
