import { userProcesses } from "#common/records/added/processes.ts";
import {
  processAssign,
  processAssignTread,
  processAssignTreadChecklist,
  processAssignTreadChecklistOption,
  processAssignTreadQuiz,
  processAssignTreadResponsible,
  processAssignTreadSurvey,
} from "#common/records/processAssign.ts";
import type { Feature } from "../../engine/feature.ts";

/** The processes that run for employees. */
export const assigned: Feature = {
  kinds: [
    { record: processAssign, read: () => false, visible: () => ({ sql: "false", values: [] }) },
    { record: processAssignTread },
    { record: processAssignTreadResponsible },
    { record: processAssignTreadSurvey },
    { record: processAssignTreadQuiz },
    { record: processAssignTreadChecklist },
    { record: processAssignTreadChecklistOption },
  ],
  extensions: [{ adds: userProcesses }],
};
