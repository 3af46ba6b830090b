import auth from "./auth/index.ts";
import candidates from "./candidates/index.ts";
import dashboard from "./dashboard/index.ts";
import messages from "./messages/index.ts";
import employments from "./employments/index.ts";
import events from "./events/index.ts";
import quizzes from "./quizzes/index.ts";
import steps from "./steps/index.ts";
import surveys from "./surveys/index.ts";
import users from "./users/index.ts";
import vacancies from "./vacancies/index.ts";
import platforms from "./platforms/index.ts";
import groups from "./groups/index.ts";
import positions from "./positions/index.ts";
import levels from "./levels/index.ts";
import departments from "./departments/index.ts";
import tags from "./tags/index.ts";
import skills from "./skills/index.ts";
import languages from "./languages/index.ts";
import roles from "./roles/index.ts";
import drafts from "./drafts/index.ts";
import files from "./files/index.ts";
import kanban from "./kanban/index.ts";
import settings from "./settings/index.ts";
import holidays from "./holidays/index.ts";
import inventory from "./inventory/index.ts";
import knowledge from "./knowledge/index.ts";
import posts from "./posts/index.ts";
import leave from "./leave/index.ts";
import fields from "./fields/index.ts";
import processes from "./processes/index.ts";
import analytics from "./analytics/index.ts";
import templates from "./templates/index.ts";
import timetables from "./timetables/index.ts";
import locations from "./locations/index.ts";
import notifications from "./notifications/index.ts";
import assistant from "./assistant/index.ts";
import profile from "./profile/index.ts";
import system from "./system/index.ts";
import search from "./search/index.ts";
import genders from "./genders/index.ts";
import tokens from "./tokens/index.ts";
import tenants from "./tenants/index.ts";
import comments from "./comments/index.ts";
import automations from "./automations/index.ts";

/** All features of the client, in the order in which their descriptors are merged. */
export const features = [
  auth,
  candidates,
  dashboard,
  messages,
  employments,
  events,
  quizzes,
  steps,
  surveys,
  users,
  vacancies,
  platforms,
  groups,
  positions,
  levels,
  departments,
  tags,
  skills,
  languages,
  roles,
  drafts,
  files,
  kanban,
  settings,
  holidays,
  inventory,
  knowledge,
  posts,
  leave,
  fields,
  processes,
  analytics,
  templates,
  timetables,
  locations,
  notifications,
  assistant,
  profile,
  system,
  search,
  genders,
  tokens,
  tenants,
  comments,
  automations,
];
