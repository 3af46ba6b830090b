import { fillCandidates } from "../features/candidates.demo.ts";
import { fillComments } from "../features/comments.demo.ts";
import { fillDashboard } from "../features/dashboard.demo.ts";
import { fillDepartments } from "../features/departments.demo.ts";
import { fillEvaluations } from "../features/evaluations.demo.ts";
import { fillEvents } from "../features/events.demo.ts";
import { fillFields } from "../features/fields.demo.ts";
import { fillFiles } from "../features/files.demo.ts";
import { fillForms } from "../features/forms.demo.ts";
import { fillGroups } from "../features/groups.demo.ts";
import { fillInventories } from "../features/inventories.demo.ts";
import { fillKnowledge } from "../features/knowledge.demo.ts";
import { fillLeaveRequests } from "../features/leaveRequests.demo.ts";
import { fillMessages } from "../features/messages.demo.ts";
import { fillNotifications } from "../features/notifications.demo.ts";
import { fillPlatforms } from "../features/platforms.demo.ts";
import { fillPosts } from "../features/posts.demo.ts";
import { fillAssignedProcesses } from "../features/processesAssigned.demo.ts";
import { fillTestResults } from "../features/quizResults.demo.ts";
import { fillTests } from "../features/quizzes.demo.ts";
import { fillReports } from "../features/reports.demo.ts";
import { fillSurveys } from "../features/surveys.demo.ts";
import { fillTemplates } from "../features/templates.demo.ts";
import { setUserDates, fillUsers } from "../features/users.demo.ts";
import { fillVacancies } from "../features/vacancies.demo.ts";
import type { DemoPart } from "./demo.ts";

/** Parts of the demo company, in any order, since each first runs the parts that it needs. Only `setUserDates` has to be last. */
export const parts: DemoPart[] = [
  fillUsers,
  fillDepartments,
  fillFields,
  fillFiles,
  fillKnowledge,
  fillPlatforms,
  fillTemplates,
  fillForms,
  fillTests,
  fillVacancies,
  fillCandidates,
  fillSurveys,
  fillEvaluations,
  fillTestResults,
  fillLeaveRequests,
  fillAssignedProcesses,
  fillInventories,
  fillEvents,
  fillComments,
  fillReports,
  fillMessages,
  fillPosts,
  fillGroups,
  fillNotifications,
  fillDashboard,
  setUserDates,
];
