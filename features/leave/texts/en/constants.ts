/**
 * Holds the English words that several parts of the time off texts share: reasons in the accrual
 * history, period units, choices of the policy form and request statuses. The unit words are
 * written once in interval and spread into options.label, so a changed unit shows up in both. The
 * suffixes _one and _other are plural categories: a count of 1 gives "1 Week", while 0 or 3 gives
 * "0 Weeks" or "3 Weeks".
 */
export const accrualsHistoryDescription = {
  auto: "Auto",
  first: "First",
  adjustment: "Adjustment",
  request: "Request",
  approved: "Approved",
  rejected: "Rejected",
  withdrawal: "Withdrawal",
  delete: "Deleted",
  transfer: "Transfer",
  change_policy: "Changed policy",
};

/** Units of periods, with a number and as options. */
export const interval = {
  yearly: "Year",
  yearly_one: "{{count}} Year",
  yearly_other: "{{count}} Years",
  monthly: "Month",
  monthly_one: "{{count}} Month",
  monthly_other: "{{count}} Months",
  weekly: "Week",
  weekly_one: "{{count}} Week",
  weekly_other: "{{count}} Weeks",
  daily: "Day",
  daily_one: "{{count}} Day",
  daily_other: "{{count}} Days",
};

/** Options of the policy form, also used by report schedules. */
export const options = {
  label: {
    ...interval,
    monday: "Monday",
    tuesday: "Tuesday",
    wednesday: "Wednesday",
    thursday: "Thursday",
    friday: "Friday",
    saturday: "Saturday",
    sunday: "Sunday",
    at_hire_date: "At the hire date",
    on_first_date: "On the first date by the schedule",
    with_delay: "With delay (from hire date)",
    at_assignment: "At the assignment",
    set_count: "Transfer amount",
    set_zero: "Do not transfer (set 0)",
    set_percent: "Transfer %",
    transfer_limit: "Transfer the balance but not more than the limit",
    days_amount: "Set the initial balance regardless of the available balance",
    standard: "Standard rounding",
    up: "Rounding up",
    down: "Rounding down",
  },
};

/**
 * The request texts import this object and expose it as components.status, so a status added or
 * renamed here changes there too.
 */
export const statuses = { pending: "Pending", approved: "Approved", rejected: "Rejected", canceled: "Canceled", error: "Error" };
