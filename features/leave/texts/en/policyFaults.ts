/**
 * Explains to the user why a policy form was refused, with messages grouped by field and then by
 * the kind of failure. The accrual detail has two required messages, one for date and one for day,
 * kept in dayRequired. Limits are written into the sentences, so a changed limit needs a changed
 * text: a percentage may be 1 to 100 inclusive, and a transfer limit of 0.25 passes while 0.2 does
 * not. The two messages on days per request describe one conflict from either side: a minimum of 5
 * with a maximum of 3 breaks both.
 */
const dayRequired = { date: "Accrual period detail is required field", day: "Accrual period day is required field" };

/** Validation messages of policies. */
export const validation = {
  name: { required: "Policy name is required field", max: "Policy name must be less 190 characters" },
  policyTypeId: { required: "Policy type is required field" },
  accrualPeriodMetric: { required: "The period metric is required field" },
  accrualPeriodDetail: dayRequired,
  firstAccrualCondition: { required: "The parameter of the first accrual is required field" },
  delayPeriodMetric: { required: "Delay metric is required field" },
  delayRange: { required: "Delay range is required field" },
  maxDaysValue: {
    min: "Max days count must be greater than or equal to 1",
    accrual: "Max days count must not be below the days that accrue at once",
  },
  description: { max: "Description must not be more than 5000 characters" },
  transferPeriodDetail: { required: "Period start day is required field" },
  transferAction: { required: "Choose what happens to the balance" },
  transferActionPercentStep: { required: "Step is required field" },
  transferActionPercentLimit: { min: "Transfer limit must be greater than or equal to 0.25" },
  transferActionPercentValue: {
    min: "Percent must be greater than or equal to 1",
    max: "Percent must be less than or equal to 100",
  },
  transferActionPercentRound: { required: "Rounding is required field" },
  transferActionCountOption: { required: "Choose how the balance is transferred" },
  transferActionCountAmount: { min: "Amount must be greater than or equal to 1" },
  transferActionCountLimit: { min: "Days limit must be greater than or equal to 1" },
  responsibleUsers: { user: "Employee is required field" },
  rules: {
    name: "Rule is a required field",
    metric: "Metric is required field",
    value: "Day is required field",
    options: "Options is required field",
    step: "Step is required field",
    minDaysPerRequest: "Minimum number of days per request must not exceed Maximum number of days per request",
    maxDaysPerRequest: "Maximum number of days per request must not be lower than Minimum number of days per request",
  },
};
