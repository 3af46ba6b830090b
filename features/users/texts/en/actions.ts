/**
 * Holds the English words for acting on an employee: menu entries, dismissal types, dialogs and
 * the invitations list. The pieces end up in three branches of the assembled texts: `actionParts`
 * is spread into `components`, `modals` keeps its own name at the top, and `invite` goes under
 * `pages`. Keys are the contract with the code that looks them up, so wording can change freely
 * while keys and placeholders cannot.
 */
export const actionParts = {
  actionMenu: {
    title: {
      view: "View",
      changePassword: "Change password",
      invite: "Invite",
      cancelInvitation: "Cancel invitation",
      active: "Activate",
      block: "Block",
      dismiss: "Dismiss",
      inviteAgain: "Invite again",
      copyLink: "Copy link",
    },
  },
  dismissalTypeSelectField: {
    label: { dismissed: "Dismissed by company", resigned: "Resigned", mutualAgreement: "Mutual Agreement" },
    placeholder: "Select a dismissal type",
  },
};

/**
 * Each dialog carries its own title, buttons and validation messages, so rewording one leaves the
 * others as they are. `{{date}}` is replaced by the value passed under that name: with "1 March",
 * `alert.dismissalDate` starts "The employee will be dismissed on 1 March." The placeholder names
 * no format, so the date has to arrive already formatted. In `signedUp`, `<0>` and `</0>` are
 * react-i18next markers for the element that wraps the words between them; dropping or renumbering
 * them loses that element.
 */
export const modals = {
  dismiss: {
    title: "Employee dismissal",
    buttons: { submit: "Submit", cancel: "Cancel" },
    form: {
      fieldLabel: { dismissalDate: "Choose a dismissal date", dismissalType: "Dismissal type", dismissalComment: "Comment" },
      fieldPlaceholder: { selectDate: "Select date" },
      fieldTitle: { clearDate: "cancel dismissal" },
      validation: {
        dismissalDate: {
          less: "The dismissal date must not be less than the hire date",
          required: "The dismissal date is required field",
          invalid: "Incorrect date format",
        },
      },
    },
    alert: {
      dismissalDate: "The employee will be dismissed on {{date}}. You can change the date of dismissal or cancel the dismissal.",
      reject: "Employee dismissal canceled",
      future:
        "The employee will be dismissed, dismissal date: {{date}}. Employee will not have access to his profile in the Vorkan system next day after dismissal date.",
      success:
        "The employee has been dismissed, dismissal date: {{date}}. Employee no longer has access to his profile in the Vorkan system.",
    },
  },
  active: {
    title: "Employee activation",
    buttons: { submit: "Submit", cancel: "Cancel" },
    form: {
      fieldLabel: { hireDate: "Choose a hire date", newHire: "Start a new hire", previousHire: "Resume previous hire" },
      fieldPlaceholder: { selectDate: "Select date" },
      checkboxLabel: { isInvite: "Send invitation to email" },
      validation: {
        hireDate: {
          less: "The hire date must be less than the current date",
          required: "Hire date is required field",
          invalid: "Incorrect date format",
        },
      },
    },
  },
  changePassword: {
    title: "Change password",
    titleInvite: "Invite employee",
    buttons: { submit: "Submit", cancel: "Cancel" },
    informText: {
      invite: "Password will be re-generated upon invitation",
      changePassword: "Notification will be sent to the employee's email when the password is changed",
    },
  },
  invite: {
    title: "Invite employee",
    button: { cancel: "Cancel", invite: "Invite" },
    buttons: { cancel: "Cancel", submit: "Submit" },
    inputLabel: { email: "Email" },
    fieldLabel: { hireDate: "Hire date" },
    fieldPlaceholder: { hireDate: "Select hire date" },
    alert: {
      sendInvitation: "The invitation will be sent to the employee at the specified email.",
      signedUp: "This person has already signed up. <0>Open their page</0>",
      noRole: "New employees need a role. Somebody with access to roles can set a default one in the settings.",
    },
    validation: {
      role: { required: "Role is a required field!" },
      email: { required: "Email is a required field", valid: "Email must be valid value!", max: "Email must be valid value" },
      hireDate: { required: "Hire date is required field", invalid: "Incorrect date format" },
    },
  },
  inviteDetails: {
    title: "Invite",
    iconTooltip: {
      email: "Email",
      role: "Role",
      invitedBy: "Inviter",
      invitationDate: "Invitation date",
      expiresDate: "Expires",
    },
  },
};

/**
 * This becomes `pages.invite`, the texts of the invitations list, while the dialog of the same
 * name above is `modals.invite`. The two are separate lookups, so an edit to one title does not
 * reach the other.
 */
export const invite = {
  title: "Invitations",
  returnToTitle: "Back to employees",
  columnTitle: { email: "Email", role: "Role", invited: "Invited" },
  tooltip: { reloadList: "Reload list" },
};
