import { mergeDeep } from "#core/lib/record.ts";
import { newId } from "#core/lib/newId.ts";
import type { ActionOptions, ModalActions, ModalButton, ModalChange, ModalConfig, ModalHandler, ModalPatch, OpenModal } from "./types.ts";

const toLists = (actions: ModalActions) =>
  Object.fromEntries(Object.entries(actions).map(([name, handler]) => [name, [handler].flat() as ModalHandler[]]));

export function createModal(config: ModalConfig, close: (id: string) => void): OpenModal {
  const actions = toLists(config.actions ?? {});
  if (!config.preventDefaultClose) actions.close = [close, ...(actions.close ?? [])];
  return {
    ...config,
    id: config.id ?? newId(),
    actions,
    showCrossButton: config.showCrossButton !== false,
    status: config.status ?? "unset",
    // Defined from the start, because updates only change existing properties.
    loadingActions: config.loadingActions,
  };
}

export function addActions(modal: OpenModal, actions: ModalActions, { rewrite = false }: ActionOptions = {}): OpenModal {
  const lists = toLists(actions);
  const merged = Object.entries(lists).map(([name, list]) => [name, rewrite ? list : [...(modal.actions[name] ?? []), ...list]]);
  return { ...modal, actions: { ...modal.actions, ...Object.fromEntries(merged) } };
}

const replacedProperties = new Set(["title", "toolbar", "status", "loadingActions", "showCrossButton"]);

function patchButtons(buttons: ModalButton[], patch: ModalButton[], rewrite: boolean) {
  if (rewrite) return patch;
  return buttons.map((button) => {
    const found = patch.find(({ id }) => id !== undefined && id === button.id);
    return found ? mergeDeep(button, found) : button;
  });
}

/** Updates existing properties of an open modal. New ones are ignored. */
export function patchModal(modal: OpenModal, { mergeStrategy, ...patch }: ModalPatch): OpenModal {
  const next: Record<string, unknown> = { ...modal };
  for (const [name, value] of Object.entries(patch)) {
    if (value === undefined || !(name in modal)) continue;
    if (name === "buttons") next.buttons = patchButtons(modal.buttons ?? [], value as ModalButton[], mergeStrategy === "rewrite");
    // Handlers are merged by position, so that a new `close` replaces the default handler, which is the first one.
    else if (name === "actions") next.actions = mergeDeep(modal.actions, toLists(value as ModalActions));
    else next[name] = replacedProperties.has(name) ? value : mergeDeep(next[name], value);
  }
  return next as OpenModal;
}

export function applyChange(list: OpenModal[], change: ModalChange): OpenModal[] {
  switch (change.type) {
    case "list":
      return change.value;
    case "clear":
      return [];
    case "update":
      return [...list]; // re-renders the open modals
    case "data":
      return list.map((modal) => (modal.id === change.id ? { ...modal, data: change.value } : modal));
    default:
      return list;
  }
}

/** Returns the handlers of an action, or those of `fallback` if it has none. */
export const handlersOf = (modal: OpenModal, action?: string) => (action ? (modal.actions[action] ?? modal.actions.fallback ?? []) : []);
