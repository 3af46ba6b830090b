import { useEffect, useRef } from "react";
import { useLocation, useNavigationType, useParams } from "react-router";
import type { FormMode } from "#core/entity/itemPart.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import { isAsked } from "./prepared.ts";

type SectionRoot = {
  /** The section's address, such as "/positions". */
  path: string;
  /** The section's name, as the menu has it. */
  title: string;
  /** Names the record parameter of the address; "id" unless said otherwise. */
  param?: string;
  item: {
    id: string | null;
    item: { name?: string | null } | null;
    get: (id: string) => unknown;
    setId: (id: string | null) => void;
    setFormMode: (mode: FormMode) => void;
    load: (id: string, options: { background: boolean }) => unknown;
  };
  list?: { status: RequestStatus; load: () => unknown; setAutoload: (flag: boolean, options: { isLoaded: boolean }) => void };
};

function formModeOf(address: string, state: { item?: unknown } | null): FormMode {
  if (address.endsWith("/edit")) return "edit";
  if (!address.endsWith("/new")) return "unset";
  return state?.item ? "copy" : "create";
}

/**
 * What every section does around its pages: it titles the window, loads the list while the list is shown,
 * makes the record in the address the current one, and says what kind of form is open. What a closed event stream
 * may have missed is loaded again.
 */
export function useSectionRoot({ path, title, param = "id", item, list }: SectionRoot) {
  const { pathname, state, key } = useLocation();
  const id = useParams()[param] ?? null;
  const sectionName = useMenuText()(title);
  const { setTitle, clearTitle } = usePageTitle();
  const { closeAll } = useModalManager();
  const address = pathname.replace(/\/+$/, "");
  const name = item.item?.name;
  // what was there a moment ago need not come again, unless a reload of the page has emptied the store meanwhile
  const isHeld = !!state?.dontLoad;
  const navigation = useNavigationType();
  const asked = useRef<string>(null);

  useEffect(() => setTitle([name, sectionName]), [name, sectionName, setTitle]);
  useEffect(() => () => clearTitle(), []);
  // what a dialog says or asks is about the record that the page shows
  useEffect(() => () => closeAll(), [id]);

  useEffect(() => {
    if (list) list.setAutoload(address === path, { isLoaded: isAsked(path, key) || (isHeld && list.status === "success") });
  }, [address]);

  useEffect(() => {
    item.setId(id);
    // an address that only leads on to the form has asked for the record already
    const isRedirected = navigation === "REPLACE" && asked.current === id;
    asked.current = id;
    if (id && !isAsked(`${path}/${id}`, key) && !isRedirected && !(isHeld && item.get(id))) item.load(id, { background: false });
  }, [id, address]);

  useServerEvents({
    [streamReopened]() {
      if (address === path) list?.load();
      if (id) item.load(id, { background: true });
    },
    // the service says that there is nothing any more: in place of the page, but beside a form with what was typed there
    "records:item.delete"(data) {
      if (id && eventRecordId(data) === id) item.load(id, { background: address.endsWith("/edit") });
    },
  });

  useEffect(() => {
    item.setFormMode(formModeOf(address, state));
    return () => item.setFormMode("unset");
  }, [address]);
}
