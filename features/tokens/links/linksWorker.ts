import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import type { Links } from "./kinds.ts";

/** Says how it went with links, also to those who may hand them out and see nothing else of what they open. */
export const linksWorker = ({ words, useResponse }: Links) =>
  function useLinksWorker() {
    useResponseSnackbars(words, useResponse());
  };
