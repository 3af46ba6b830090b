import type { NotificationDeclaration } from "../notification.ts";
import { reportReady } from "./analytics.ts";
import { eventPlanned } from "./events.ts";
import { groupPostPublished } from "./groups.ts";
import { leaveApproved, leaveApprovalRequested, leaveRejected } from "./leave.ts";
import { emailReceived, emailFailed } from "./messages.ts";
import { postPublished } from "./posts.ts";
import { processAssigned, responsibleAssigned, responsibleStepActivated, stepAbandoned, stepActivated } from "./processes.ts";
import { evaluationAssigned, surveyAnswered, surveyAssigned } from "./surveys.ts";
import { quizAssigned, quizFinished } from "./quizzes.ts";
import { personChanged } from "./users.ts";
import { careerPageChanged, vacancyPublished } from "./vacancies.ts";

/** All notifications, in the order of their switches. */
export const notificationDeclarations = [
  personChanged,
  vacancyPublished,
  careerPageChanged,
  surveyAssigned,
  evaluationAssigned,
  surveyAnswered,
  quizFinished,
  quizAssigned,
  leaveApproved,
  leaveRejected,
  leaveApprovalRequested,
  eventPlanned,
  emailReceived,
  emailFailed,
  processAssigned,
  stepActivated,
  responsibleStepActivated,
  responsibleAssigned,
  stepAbandoned,
  reportReady,
  groupPostPublished,
  postPublished,
] as NotificationDeclaration<never>[];
