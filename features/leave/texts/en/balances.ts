/**
 * Holds the English texts about leave balances and about assigning policies to employees. The
 * exports are separate because they go to different places in the leave texts: `balanceBoxes` is
 * spread into `components`, and the others become `modals`, `pages.policyAssignments` and
 * `module.notification`. Property names are parts of translation keys, so the values can be
 * reworded freely but the names can't. Words in double braces, such as {{delay}}, are replaced by
 * i18next when a text is shown and must match the names of the values that the caller passes.
 */
const noHireDate = "The selected employee doesn't have a hire date, so time-off policies may not function correctly.";
/**
 * Serves as the alert of the `rescheduling` dialog. It tells the user that a second policy of the
 * same type isn't added next to the existing one but starts a policy change.
 */
const policyExists = "This type of policy already exists for the employee. The policy change will be executed.";

/**
 * The form for leave requests borrows `policyAccrualField.type.placeholder`, both as the
 * placeholder of its policy field and as the title of the dialog. Rewording "Select type"
 * therefore changes that form too.
 */
export const balanceBoxes = {
  leaveAccrualHistoryBox: {
    columnTitle: {
      policy: "Policy",
      description: "Description",
      before: "Before",
      change: "Change",
      balance: "Balance",
      created: "Created",
    },
  },
  policyAssignedInfoBox: {
    title: "Available Time Offs",
    tooltip: { policy: "Policy", history: "Time off accruals history" },
    buttons: { addRequest: "Add request" },
  },
  requestInfoBox: { title: "Requests", buttons: { showFullList: "Show full list" } },
  policyAccrualField: {
    title: "Time-offs Policies",
    validation: { type: "Accrual type is required field", policy: "Accrual policy is required field" },
    type: { label: "Type", placeholder: "Select type" },
    policy: { label: "Policy", placeholder: "Select policy" },
    informText: { noPolicy: "Currently, this employee does not have any time-offs policies. You can add them manually." },
    button: { add: "Add policy" },
    tooltip: { delete: "Delete policy" },
  },
};

/** Dialogs that assign policies and correct balances. */
export const modals = {
  rescheduling: {
    title: "Policy change",
    alert: policyExists,
    nextAccrualDate: "Next accrual date",
    transferredBalance: "Transferred balance",
    fieldLabel: {
      newPolicyFromStart: "New Policy from Start",
      newPolicyFromCurrentState: "New Policy from Current State",
    },
    tooltip: {
      newPolicyFromStart: "Current policy and balance will not be considered during the assignment.",
      newPolicyFromCurrentState: "First accrual settings and delays will not be applied when assigning a new policy.",
    },
    infoBox: {
      now: "Now",
      iconTooltip: {
        currentPolicy: "Current policy",
        newPolicy: "New policy",
        user: "Employee",
        nextAccrualDate: "New next accrual date",
        currentBalance: "Current balance",
        policyChangeSettings: "Policy change settings",
      },
    },
    buttons: { cancel: "Cancel", submit: "Submit" },
    validation: {
      reschedulingType: "Rescheduling type must be one of the following: new Policy from Start or new Policy from Current State",
      daysCount: "Days count is required field",
      nextAccrualDate: "Next accrual date is required field",
    },
  },
  policyAssign: {
    title: "Assign policy to Employee",
    firstAccrualDate: "First accrual date",
    daysCount: "First accrual amount",
    firstAccrualSetupInfoBox: {
      now: "At the assignment",
      iconTooltip: {
        user: "Employee",
        firstAccrualSetup: "First accrual setup",
        policyType: "Policy type",
        firstAccrualDate: "First accrual date",
        firstAccrualAmount: "First accrual",
        firstAccrualDateText: {
          atHireDate: "First accrual: at the hire date",
          atAssignment: "First accrual: at the assignment",
          withDelay: "First accrual: After {{delay}} from hire date",
        },
      },
      alert: { message: noHireDate },
    },
    buttons: { cancel: "Cancel", submit: "Submit" },
    validation: {
      daysCount: { required: "First accrual amount is required field" },
      firstAccrualDate: { required: "First accrual date is required field" },
    },
  },
  policyAccruals: {
    title: "Change time off balance",
    fieldLabel: {
      accrualType: "Type of accrual",
      action: "Action",
      change: "Change",
      changeDate: "Date of change",
      note: "Notes",
    },
    alert: { balance: "Balance after applying the change" },
    validation: {
      accrual: "Type of accrual is required field",
      change: { required: "Days is required field", max: "Maximum value 100", zero: "Value should not be 0" },
      changeDate: {
        required: "Start date is required field",
        invalid: "Start date invalid",
        min: "Start date must be greater then {{min}}",
        max: "Start date must be less then {{max}}",
      },
    },
  },
};

/**
 * `goBack` and `confirmDelete` each need a value called `name`. The single quotes around it in the
 * question belong to the text, so the caller passes the bare name.
 */
export const policyAssignments = {
  pageTitle: "Policy employees",
  search: "Search employees",
  goBack: "Go back to {{name}}",
  userDeleted: "Deleted user",
  actionMenuItem: { delete: "Delete" },
  confirmDelete: "Remove '{{name}}' from the policy?",
  tooltip: { reloadList: "Reload Page", addUser: "Assign policy to employee" },
};

/**
 * Each kind of change has a title and a message. Only `updateAssign` takes a value: despite being
 * called `message`, it fills just the quoted part of the sentence. The texts for creating and
 * deleting are complete as they are.
 */
export const assignMessages = {
  createAssign: { title: "Created", message: "Employee successfully assigned to the policy" },
  updateAssign: { title: "Updated", message: "The policy assign '{{message}}' is successfully updated" },
  deleteAssign: { title: "Deleted", message: "Employee successfully unassigned from the policy" },
};
