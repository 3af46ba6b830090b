/*
 * Gathers the record declarations of the sibling modules into one object, keyed by kind, and
 * derives the type of valid kinds from its keys. Declarations name each other by kind string
 * instead of importing each other: `candidate` lists its hirings with `many("candidatesVacancy",
 * "candidateId")`, and the hiring points back with `link("candidate")`. Neither module therefore
 * needs the other while it loads, and this object is where such a string can be matched to its
 * declaration. A key must equal the name passed to `declareRecord`, so it is written out wherever
 * the constant is called something else, as in `candidatesVacancy: candidateHiring`.
 */
import { analyticBlock, analyticReport, analyticSectionFieldValue } from "./analyticReport.ts";
import { analyticRegularReport, analyticRegularReportData } from "./analyticSchedule.ts";
import { analyticSchema, analyticSection, analyticSectionField } from "./analyticSchema.ts";
import { automation, automationArchivation } from "./automation.ts";
import {
  candidate,
  candidatesContact,
  candidatesEducation,
  candidatesExperience,
  candidatesPortfolio,
  candidatesSkill,
  usersCandidates,
} from "./candidate.ts";
import { candidateHistory, candidateHiringHistory } from "./candidateHistory.ts";
import { candidateHiringStep, candidateHiring } from "./candidateHiring.ts";
import { comment } from "./comment.ts";
import { dashboardPanel, dashboardWidget } from "./dashboard.ts";
import { department } from "./department.ts";
import { employment } from "./employment.ts";
import { event, eventAccount, eventType, usersEvent } from "./event.ts";
import { field, fieldGroup, fieldOption } from "./field.ts";
import { file, fileDirectory } from "./file.ts";
import { gender } from "./gender.ts";
import { group, groupsMembers } from "./group.ts";
import { holiday, holidayDay } from "./holiday.ts";
import { inventory, inventoryFieldValue, inventoryHistory, inventoryValueOption } from "./inventory.ts";
import {
  inventoryType,
  inventoryTypeBlock,
  inventoryTypeBlockField,
  inventoryTypeBlockFieldOption,
  inventoryTypeBlockOption,
} from "./inventoryType.ts";
import { knowledgeAccessArticle, knowledgeArticle, knowledgeContent } from "./knowledge.ts";
import { leaveBalanceHistory, leaveBalance } from "./leaveBalance.ts";
import { leavePoliciesResponsibles, leavePoliciesResponsibleUser, leavePolicy, leavePolicyType } from "./leavePolicy.ts";
import { leaveRequest, leaveResponsibleUser } from "./leaveRequest.ts";
import { level } from "./level.ts";
import { location } from "./location.ts";
import { message, messageAccount, messageChat } from "./message.ts";
import { notification, notificationSetting } from "./notification.ts";
import { platform } from "./platform.ts";
import { position } from "./position.ts";
import { post } from "./post.ts";
import {
  process,
  processTread,
  processTreadChecklist,
  processTreadChecklistOption,
  processTreadResponsible,
  processTreadResponsibleParticular,
} from "./process.ts";
import {
  processAssign,
  processAssignTread,
  processAssignTreadChecklist,
  processAssignTreadChecklistOption,
  processAssignTreadQuiz,
  processAssignTreadResponsible,
  processAssignTreadSurvey,
} from "./processAssign.ts";
import { quiz, quizQuizQuestion, quizResponsible } from "./quiz.ts";
import { quizQuestion, quizQuestionCollection, quizQuestionOption } from "./quizQuestion.ts";
import { quizAnswer, quizAnswerOption, quizResult } from "./quizResult.ts";
import { reaction } from "./reaction.ts";
import { role } from "./role.ts";
import { skill, skillRange } from "./skill.ts";
import { step } from "./step.ts";
import {
  survey,
  surveyScale,
  surveysApplicationBlock,
  surveysApplicationBlockField,
  surveysField,
  surveysFieldGridOption,
  surveysOption,
} from "./survey.ts";
import {
  surveyEvaluation,
  surveyEvaluationRespondent,
  surveyEvaluationResult,
  surveyEvaluationResultRespondent,
} from "./surveyEvaluation.ts";
import { surveyResult, surveysAnswer, surveysAnswerGridOption, surveysAnswerGridOptionAnswer, surveysFieldOption } from "./surveyResult.ts";
import { tag } from "./tag.ts";
import { template } from "./template.ts";
import { timetable } from "./timetable.ts";
import { token } from "./token.ts";
import { user } from "./user.ts";
import { usersChildren, usersContact, usersEducation, usersPortfolio, usersSkill } from "./userRows.ts";
import { platformsVacancy, vacancy, vacancyStep } from "./vacancy.ts";

/** All record declarations by kind. */
export const records = {
  analyticBlock,
  analyticRegularReport,
  analyticRegularReportData,
  analyticReport,
  analyticSchema,
  analyticSection,
  analyticSectionField,
  analyticSectionFieldValue,
  automation,
  automationArchivation,
  candidate,
  candidateHistory,
  candidatesContact,
  candidatesEducation,
  candidatesExperience,
  candidatesPortfolio,
  candidatesSkill,
  candidatesStep: candidateHiringStep,
  candidatesVacancy: candidateHiring,
  candidatesVacancyHistory: candidateHiringHistory,
  comment,
  dashboardPanels: dashboardPanel,
  dashboardPanelsWidgets: dashboardWidget,
  department,
  employment,
  event,
  eventAccount,
  eventType,
  field,
  fieldGroup,
  fieldOption,
  file,
  fileDirectory,
  gender,
  group,
  groupsMembers,
  holiday,
  holidayDay,
  inventory,
  inventoryFieldValue,
  inventoryHistory,
  inventoryType,
  inventoryTypeBlock,
  inventoryTypeBlockField,
  inventoryTypeBlockFieldOption,
  inventoryTypeBlockOption,
  inventoryValueOption,
  knowledgeAccessArticle,
  knowledgeArticle,
  knowledgeContent,
  leaveAccrualsHistory: leaveBalanceHistory,
  leavePoliciesResponsibles,
  leavePoliciesResponsibleUser,
  leavePolicy,
  leavePolicyAssign: leaveBalance,
  leavePolicyType,
  leaveRequest,
  leaveResponsibleUser,
  level,
  location,
  message,
  messageAccount,
  messageChat,
  notification,
  notificationSetting,
  platform,
  platformsVacancy,
  position,
  post,
  process,
  processAssign,
  processAssignTread,
  processAssignTreadChecklist,
  processAssignTreadChecklistOption,
  processAssignTreadQuiz,
  processAssignTreadResponsible,
  processAssignTreadSurvey,
  processTread,
  processTreadChecklist,
  processTreadChecklistOption,
  processTreadResponsible,
  processTreadResponsibleParticular,
  quiz,
  quizAnswer,
  quizAnswerOption,
  quizQuestion,
  quizQuestionCollection,
  quizQuestionOption,
  quizQuizQuestion,
  quizResponsible,
  quizResult,
  reaction,
  role,
  skill,
  skillRange,
  step,
  survey,
  surveyEvaluation,
  surveyEvaluationRespondent,
  surveyEvaluationResult,
  surveyEvaluationResultRespondent,
  surveyResult,
  surveyScale,
  surveysAnswer,
  surveysAnswerGridOption,
  surveysAnswerGridOptionAnswer,
  surveysApplicationBlock,
  surveysApplicationBlockField,
  surveysField,
  surveysFieldGridOption,
  surveysFieldOption,
  surveysOption,
  tag,
  template,
  timetable,
  token,
  user,
  usersCandidates,
  usersChildren,
  usersContact,
  usersEducation,
  usersEvent,
  usersPortfolio,
  usersSkill,
  vacancy,
  vacancyStep,
};
/**
 * Union of the keys above, so a new entry in `records` extends it without a change here. It
 * contains the kinds, not the names of the constants: "candidatesStep" belongs to it,
 * "candidateHiringStep" does not. With a shorthand entry, renaming the constant and its key
 * together also changes the kind, while strings such as `link("candidate")` keep the old one;
 * write the key out to keep the kind. `records` has no type annotation because a general one, such
 * as a record with string keys, would widen this union until misspelled kinds passed. The type
 * does not exist at run time, so a string from outside must be checked against the object's own
 * keys first.
 */
export type Kind = keyof typeof records;
