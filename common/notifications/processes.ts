import type { Id } from "../api.ts";
import { declareNotification, onScreenTexts } from "../notification.ts";

export type ProcessNotification = {
  /** Event name. */
  type: string;
  /** Id of the employee's process. */
  processId: Id;
  name: string;
  stepName: string;
  processUserName: string;
};

const linkTo = ({ processId }: ProcessNotification) => `/processes/active/${processId}`;
const message = (values: object) => ({ text: "message", values });

/** Sent to an employee whose process has started. */
export const processAssigned = declareNotification<ProcessNotification>("process:assign.notification.process", {
  translationKey: "processes:notices.process",
  linkTo,
  lines: ({ name }) => [message({ name })],
});

/** Sent to an employee when the next step becomes active. */
export const stepActivated = declareNotification<ProcessNotification>("process:assign.notification.active_step", {
  translationKey: "processes:notices.activeStep",
  linkTo,
  lines: ({ name, stepName }) => [message({ name, stepName })],
});

/** Sent to the people responsible for the next step. */
export const responsibleStepActivated = declareNotification<ProcessNotification>("process:assign.notification.responsible.active_step", {
  translationKey: "processes:notices.responsibleStep",
  linkTo,
  lines: ({ processUserName, name, stepName }) => [
    processUserName,
    { text: "message" },
    { text: "process", values: { name } },
    { text: "step", values: { stepName } },
  ],
  messageTextsKey: onScreenTexts,
});

/** Sent when nobody is left who could complete a step, to everybody who can complete any step. */
export const stepAbandoned = declareNotification<ProcessNotification>("process:assign.notification.abandoned_step", {
  translationKey: "processes:notices.abandonedStep",
  linkTo,
  lines: ({ processUserName, name, stepName }) => [processUserName, message({ name, stepName })],
  isOptional: true,
});

/** Sent to the people responsible for steps of a new process. */
export const responsibleAssigned = declareNotification<ProcessNotification>("process:assign.notification.responsible.assigned", {
  translationKey: "processes:notices.responsible",
  linkTo,
  lines: ({ processUserName, name }) => [processUserName, message({ name })],
  messageTextsKey: onScreenTexts,
});
