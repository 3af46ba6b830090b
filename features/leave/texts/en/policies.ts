/*
 * Gathers the English texts of leave policies into one exported tree, divided into components,
 * pages and module notifications. The form labels, the approver picker and the request rules are
 * built as separate constants first and then placed under policies.components, while the
 * validation messages come from their own module and land under components.forms. Lookups go by
 * key path, so renaming a key or moving a constant to another branch breaks whoever reads the old
 * path, even though the wording stays the same.
 */
import { validation } from "./policyFaults.ts";

/**
 * Used for both variants of transferPeriodDetail. The accrual field needs two wordings, "Accrual
 * date" and "Accrual day", but the renewal field reads the same in either case, so one constant
 * keeps the two entries from drifting apart.
 */
const renewalDay = "Period start day";

/**
 * Labels are keyed by form field, and the validation messages reuse names such as delayRange and
 * maxDaysValue, so a field renamed here has to be renamed there as well. The two Detail entries
 * are objects with date and day rather than plain strings, and a reader must pick one of the
 * variants. Fields for the balance transfer fall into two families by prefix:
 * transferActionPercent has step, limit, value and rounding, and transferActionCount has option,
 * amount and limit.
 */
const form = {
  sectionTitle: { accruals: "Accruals", description: "Description" },
  fieldLabel: {
    policyTypeId: "Policy type",
    accrualPeriodMetric: "Period metric",
    accrualPeriodRange: "Period range",
    accrualPeriodDetail: { date: "Accrual date", day: "Accrual day" },
    fromHireDate: "From hire date",
    firstAccrualCondition: "When to make the first accrual",
    delayPeriodMetric: "Delay metric",
    delayRange: "Delay range",
    daysAmount: "Days amount",
    firstAccrualAmount: "First accrual amount",
    maxDaysValue: "Max days count",
    transferPeriodMetric: "Period metric",
    transferPeriodRange: "Period range",
    transferPeriodDetail: { date: renewalDay, day: renewalDay },
    transferAction: "Transfer to the next period",
    transferActionPercentStep: "Step (Day)",
    transferActionPercentLimit: "Transfer limit",
    transferActionPercentValue: "Percent %",
    transferActionPercentRound: "Rounding",
    transferActionCountOption: "Options",
    transferActionCountAmount: "Days amount",
    transferActionCountLimit: "Days limit",
  },
};

/** Approval steps. */
const responsibleUsersField = {
  alert: {
    default: "To create a policy add at least one responsible employee",
    error: "To create a policy, add at least one responsible employee using button below",
  },
  buttons: { addUser: "Add employee", addResponsible: "Add responsible" },
  title: {
    default: "Choose responsible employee type",
    particular: "Particular employee",
    departmentHead: "Head of Department",
    groupHead: "Head of Group",
    supervisor: "Immediate Supervisor",
  },
  validation: { type: "Responsible employee is required field", users: "No particular employee selected" },
};

/** Rules for requests. */
const rules = {
  title: "Request policy",
  label: "Rule",
  placeholder: "Select rule",
  list: {
    maxDaysPerRequest: "Maximum number of days per request",
    minDaysPerRequest: "Minimum number of days per request",
    maxRequestDaysPerPeriod: "Maximum number of days per period",
    minPeriodBeforeRequest: "Minimum period before request",
    maxPeriodBeforeRequest: "Maximum period before request",
    minPeriodBetweenRequests: "Minimum period between requests",
    allowPartialRequest: "Allow partial request",
    prohibitRequestsDuringTestPeriod: "Prohibit requests during the test period",
    prohibitRequestsDuringPostHirePeriod: "Prohibit requests during the post-hire period",
    noteRequired: "Note required",
    allowRequestsExceedingBalance: "Allow requests that exceed balance",
  },
  buttons: { add: "Add rule" },
  alert: "Now this item does not have any rules. You can add them manually.",
  form: {
    metric: "Metric",
    range: "Range",
    day: "Days",
    week: "Weeks",
    month: "Months",
    dayPart: "Options",
    hoursNumber: "Step",
    placeholder: "Select options",
  },
  options: { day: "Day", week: "Week", month: "Month", dayPart: "Day part", hoursNumber: "Number of hours" },
  metric: {
    day_one: "{{count}} day",
    day_other: "{{count}} days",
    week_one: "{{count}} week",
    week_other: "{{count}} weeks",
    month_one: "{{count}} month",
    month_other: "{{count}} months",
  },
  info: { dayPart: "Day part", hoursNumber: "Step" },
};

/**
 * In the info boxes, the keys true and false are the strings "true" and "false", so a boolean used
 * as a key finds its word. The two boxes differ on purpose of wording: mainInfoBox gives "True"
 * and "False", transferInfoBox gives "Yes" and "No", so they cannot be merged without changing
 * what users read. The module notifications expect a value called message, which is put between
 * quotes: "Summer" gives "The policy 'Summer' is successfully created".
 */
export const policies = {
  components: {
    form,
    forms: { validation },
    responsibleUsersField,
    rules,
    transferField: {
      title: "Renewal period",
      alert: "Now this item does not have any rules. You can add them manually.",
      add: "Add renewal period",
    },
    actionMenu: { title: { assignments: "Policy employees" } },
    mainInfoBox: {
      type: "Policy type",
      accrualPeriodMetric: "Accrual period metric",
      accrualPeriodDetail: "Accrual period detail",
      fromHireDate: "Accrual by the hire date",
      daysAmount: "Days amount",
      maxDaysValue: "Max days count",
      firstAccrual: "First accrual",
      delay: "Delay",
      firstAccrualAmount: "First accrual amount",
      true: "True",
      false: "False",
    },
    transferInfoBox: {
      transferPeriodMetric: "Renewal period metric",
      transferPeriodDetail: "Renewal date",
      transferFromHireDate: "Renewal from hire date",
      transferAction: "Action with balance",
      limit: "Transfer limit",
      withoutLimit: "Without limit",
      true: "Yes",
      false: "No",
    },
    singleSelectField: { label: "Type", placeholder: "Select type", dialogTitle: "Select type" },
  },
  pages: {
    list: {
      pageTitle: { policies: "Policies" },
      columnTitle: { name: "Name", type: "Type" },
      inputPlaceholder: { search: "Search policies" },
      tooltip: { reloadList: "Reload policy list", addPolicy: "Add policy" },
    },
    create: { title: { addPolicy: "Add policy" }, buttons: { backToPolicies: "Back to policies" } },
    edit: { buttons: { backToPolicies: "Back to policies" } },
    info: {
      goBackButtonTitle: "Back to policies",
      noResponsible: "It is necessary to add responsible employees to this policy. This can be done through the menu item.",
    },
  },
  module: {
    notification: {
      create: { message: "The policy '{{message}}' is successfully created" },
      update: { message: "The policy '{{message}}' is successfully updated" },
      delete: { message: "The policy '{{message}}' is successfully deleted" },
    },
  },
};
