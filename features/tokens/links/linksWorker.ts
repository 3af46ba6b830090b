import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import type { Links } from "./linkTypes.ts";

/** Creates a hook that shows the results of requests about links, also for users who may share links but not open the section. */
export const linksWorker = ({ namespace, useResponse }: Links) =>
  function useLinksWorker() {
    useResponseSnackbars(namespace, useResponse());
  };
