import type { Id } from "#common/api.ts";
import { translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { formButtons } from "#kit/modal/formButtons.ts";

const ProcessesAssignModal = lazyNamed(() => import("./ProcessesAssignModal.tsx"), "ProcessesAssignModal");

const texts = "processes:modals.assign";

/** Returns the dialog that assigns a template to an employee. `preset` is one of them; the user selects the other. */
export const assignDialog = (preset: { processId: Id } | { userId: Id }) => ({
  title: translate(`${texts}.title`),
  component: <ProcessesAssignModal {...preset} />,
  buttons: formButtons(translate(`${texts}.button.cancel`), translate(`${texts}.button.assign`)),
});
