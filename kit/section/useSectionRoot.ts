import { useEffect, useRef } from "react";
import { useLocation, useNavigationType, useParams } from "react-router";
import type { entityHooks } from "#core/entity/hooks.ts";
import { NEW_ITEM_KEY } from "#core/entity/itemSlice.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";
import { menuGroupOf } from "#core/registry.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { hasDraft } from "../drafts/draftsStore.ts";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import { wasRequested } from "./prepared.ts";

type SectionRoot = {
  /** Path of the section, such as "/positions". */
  path: string;
  /** Translation key of the section's name. */
  title: string;
  /** Returns the window's title for a record, if it differs from the name. */
  windowTitleOf?: (record: any) => string | null | undefined;
  /** Name of the record's route parameter. Defaults to "id". */
  param?: string;
  hooks: Pick<ReturnType<typeof entityHooks<{ id: string; name?: string | null }>>, "useItem" | "useOperations">;
  list?: { status: RequestStatus; load: () => unknown; setAutoload: (flag: boolean, options: { isLoaded: boolean }) => void };
};

type TitleOptions = Pick<SectionRoot, "path" | "title"> & { recordName?: string | null };

/** Sets the window's title to the names of the open record, the section and its group in the menu. */
function useSectionTitle({ path, title, recordName }: TitleOptions) {
  const menuText = useMenuText();
  const group = menuGroupOf((entry) => entry.path === path);
  const sectionName = menuText(title);
  const groupName = group && menuText(group);
  const { setTitle, clearTitle } = usePageTitle();
  useEffect(() => setTitle([recordName, sectionName, groupName]), [recordName, sectionName, groupName, setTitle]);
  useEffect(() => () => clearTitle(), [clearTitle]);
}

/**
 * Does what every section needs around its pages: sets the window's title, loads the visible list, selects the record in the URL, and
 * reloads data after the event stream was interrupted. Returns a function to try again if the record could not be loaded.
 */
export function useSectionRoot({ path, title, windowTitleOf = ({ name }) => name, param = "id", hooks, list }: SectionRoot) {
  const { pathname, state, key } = useLocation();
  const id = useParams()[param] ?? null;
  const { closeAll } = useModalManager();
  const currentPath = pathname.replace(/\/+$/, "");
  const { id: selectedId, item, status, isDeleted } = hooks.useItem();
  const { load, get, setId } = hooks.useOperations();
  // Set if the previous page has just loaded the data. Reloading the page keeps this state, but clears the store.
  const isPreloaded = !!state?.dontLoad;
  const navigation = useNavigationType();
  const requestedId = useRef<string>(null);
  const { getState } = useAppStore();
  const hasSavedDraft = useAppSelector((root) => !!id && hasDraft(root, id));

  useSectionTitle({ path, title, recordName: item && windowTitleOf(item) });
  // Closes dialogs of the previous page.
  useEffect(() => () => closeAll(), [currentPath, closeAll]);

  useEffectOn(() => {
    if (!list) return;
    // If prefetching failed, the list is loaded again as soon as there is a connection.
    const canRetry = list.status === "error" && navigator.onLine;
    const isPrefetched = wasRequested(path, key) && !canRetry;
    const isStored = isPreloaded && list.status === "success";
    list.setAutoload(currentPath === path, { isLoaded: isPrefetched || isStored });
  }, [currentPath]);

  useEffectOn(() => {
    setId(id ?? (currentPath.endsWith("/new") ? NEW_ITEM_KEY : null));
    // Routes that redirect to the form have already requested the record.
    const isRedirected = navigation === "REPLACE" && requestedId.current === id;
    requestedId.current = id;
    if (!id) return;
    const isStored = isPreloaded && !!get(id);
    if (wasRequested(`${path}/${id}`, key) || isRedirected || isStored) return;
    void load(id, { background: currentPath.endsWith("/edit") && hasDraft(getState(), id) });
  }, [id, currentPath]);

  useServerEvents({
    [streamReopened]() {
      if (currentPath === path) list?.load();
      if (id) void load(id);
    },
    // The service reports a deleted record. Pages are replaced, and forms stay open with their input.
    "records:item.delete"(data) {
      if (!id) return;
      const reload = () => void load(id, { background: /\/(edit|new)$/.test(currentPath) });
      if (eventRecordId(data) === id) return reload();
      // Another listener removes records that were deleted together, such as an employee's processes, from the cache.
      queueMicrotask(() => {
        if (item && !get(id)) reload();
      });
    },
  });

  const hasFailed = selectedId === id && status === "error" && !isDeleted;
  // Without the record, the form would be empty, and saving it would delete the record's data. A restored draft is complete.
  const isMissing = !!id && hasFailed && !item && !hasSavedDraft;
  return isMissing ? () => void load(id, { background: false }) : undefined;
}
