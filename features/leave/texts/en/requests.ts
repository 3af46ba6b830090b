/*
 * Collects the English texts for time off requests: the form with its warnings, the validation
 * messages, the info boxes, the list filters, the pages and the notifications. The form and
 * validation parts are private constants that reach readers through the exported requests tree.
 * Status words are not repeated here but taken from the shared constants.
 */
import { statuses } from "./constants.ts";

/**
 * Many alert keys repeat the name of a policy rule, so the name tells which rule was broken and
 * not what the text says: allowRequestsExceedingBalance holds a refusal. The placeholder metric
 * takes a finished phrase with its unit, so "3 days" gives "Requests must be made at least 3 days
 * before the requested date". Where count follows a colon, one wording suits any number;
 * requestDays and balanceDays put it before the noun and therefore need _one and _other.
 */
const form = {
  draft: { noData: "No request data" },
  buttonLabel: { createAnyway: "Create anyway" },
  fieldLabel: {
    start: "Start date",
    end: "End date",
    partialRequest: "Partial request",
    hoursNumber: "Number of hours",
    timeOff: "Time off date",
    dayPart: "Part of the day",
  },
  alert: {
    noPolicy: "No time-off policy is assigned to this employee yet. Whoever looks after the policies can do that.",
    negativeBalance: "You cannot create requests that exceed available balance",
    requestDays_one: "Request created for {{count}} day",
    requestDays_other: "Request created for {{count}} days",
    balanceDays_one: "Remaining {{count}} day",
    balanceDays_other: "Remaining {{count}} days",
    minDaysPerRequest: "Minimum allowed number of days per request: {{count}}",
    maxDaysPerRequest: "Maximum allowed number of days per request: {{count}}",
    maxRequestDaysPerPeriod: "The maximum allowed number of request days per {{metric}}: {{count}}",
    minPeriodBeforeRequest: "Requests must be made at least {{metric}} before the requested date",
    maxPeriodBeforeRequest: "The request cannot be submitted more than {{metric}} before the absence date",
    minPeriodBetweenRequests: "There must be at least {{metric}} between two requests",
    prohibitRequestsDuringTestPeriod: "Requests cannot be made during the test period",
    prohibitRequestsDuringPostHirePeriod: "Requests cannot be made during the first {{metric}} after hiring.",
    allowRequestsExceedingBalance: "You cannot create requests if they exceed the available balance",
  },
};

/**
 * Start and end dates tell a missing value from an invalid one, and each has its own message for a
 * wrong order: a start of 10 May with an end of 8 May can be reported at either field. The dayOff
 * message stands outside the date fields because it concerns the selected day and not the way a
 * date was entered.
 */
const validation = {
  userId: { required: "Employee is required field" },
  leavePolicyId: { required: "Policy is required field" },
  startDate: {
    required: "Start date is required field",
    invalid: "Start date invalid",
    mustBeLess: "Start date must be less then end date",
  },
  endDate: {
    required: "End date is required field",
    invalid: "End date invalid",
    mustBeGreater: "End date must be greater then start date",
  },
  dayOff: "A non-working day has been selected; time off request is not possible.",
  hoursNumber: { required: "Number of hours is required field" },
  dayPart: { required: "Part of the day is required field" },
  note: { required: "Notes is required field" },
};

/**
 * The status entry is the same object as the shared statuses, not a copy, so editing it at run
 * time would change both. In the notifications, message is the text placed between the quotes,
 * while by in the approvers box takes name.
 */
export const requests = {
  components: {
    form,
    forms: { validation },
    actionMenu: { title: { cancel: "Cancel" } },
    mainInfoBox: { policyType: "Type", status: "Status", amountDays: "Amount of days", time: "Time", note: "Notes" },
    status: statuses,
    /** Approvers, on the pages of requests and policies. */
    responsibleUsersInfoBox: {
      title: "Responsible Employees",
      by: "By: {{name}}",
      responsible: "Responsible",
      responsibleUser: "Responsible Employee",
      nobody: "Nobody is named",
      userDeleted: "Employee deleted",
      approve: "Approve",
      reject: "Reject",
    },
    filters: {
      responsibleIds: { label: "Responsible employees", placeholder: "Select responsible employees" },
      startDate: { label: "Start date", placeholder: "Select start date" },
      endDate: { label: "End date", placeholder: "Select end date" },
      status: { label: "Status", placeholder: "Select status" },
      all: "All",
    },
  },
  pages: {
    list: {
      pageTitle: { requests: "Requests" },
      columnTitle: { user: "Employee", policyType: "Type", status: "Status", dates: "Dates" },
      noResponsibleUsers: "No responsible employees",
      inputPlaceholder: { search: "Search requests" },
      tooltip: { reloadList: "Reload request list page", toggleFilter: "Toggle filter", addRequest: "Create request" },
    },
    create: { title: { addRequest: "Create request" }, buttons: { backToRequests: "Back to requests" } },
    info: { goBackButtonTitle: "Go back to requests" },
  },
  module: {
    notification: {
      create: { message: "The time off request '{{message}}' is successfully created" },
      update: { message: "The time off request '{{message}}' is successfully updated" },
      delete: { message: "The time off request '{{message}}' is successfully deleted" },
    },
  },
};
