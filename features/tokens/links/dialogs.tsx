import { Suspense } from "react";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { ModalConfig } from "#kit/modal/types.ts";
import type { AssignFormProps } from "./AssignForm.tsx";
import type { Links } from "./linkTypes.ts";
import type { PersonLinkFormProps } from "./PersonLinkForm.tsx";

// The dialogs load on demand, since the menus of all lists can open them, but they need many pickers.
const load = () => import("./dialogBodies.ts");
const AssignForm = lazyNamed(load, "AssignForm");
const PersonLinkForm = lazyNamed(load, "PersonLinkForm");

const dialogOf = ({ namespace }: Links, component: ModalConfig["component"]): ModalConfig => ({
  title: translate(`${namespace}:modals.getLink.title`),
  component: <Suspense fallback={<div className="h-40" />}>{component}</Suspense>,
  dialogProps: { maxWidth: "sm", fullWidth: true },
  buttons: [
    { title: translate("core:modals.defaultCancel"), action: "close", variant: "outlined" },
    { title: translate(`${namespace}:modals.getLink.buttons.submit`), action: "submit", variant: "contained" },
  ],
});

/** Returns a function that opens the dialog for assigning a survey or test to several people. */
export function useAssignDialog() {
  const { open } = useModalManager();
  return (props: AssignFormProps) => open(dialogOf(props.of, <AssignForm {...props} />));
}

/** Opens the dialog for assigning a survey or test to one person. `open` is the modal manager's function. */
export async function openPersonLink(open: (config: ModalConfig) => unknown, props: PersonLinkFormProps) {
  await loadNamespaces(props.of.namespace);
  open(dialogOf(props.of, <PersonLinkForm {...props} />));
}
