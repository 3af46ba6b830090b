/**
 * Supplies the English wording for the dialogs around an event: filling in the form, choosing how
 * far a change to a repeating event reaches, viewing or deleting it, listing a day and confirming
 * a candidate letter. The objects are plain data reached by key path, so renaming a key breaks
 * lookups while rewording a value does not. Under validation, the first key is a field and the
 * second the broken rule, as in end.order. Limits such as 190 and 5000 are part of the text and
 * enforce nothing, so they must be changed together with the check they describe.
 */
export const eventForm = {
  title: { attendees: "Attendees", additional: "Additional" },
  form: {
    fieldLabel: {
      title: "Name Event",
      start: "Start Event",
      end: "End date",
      typeId: "Type Event",
      members: "Employee",
      description: "Description",
    },
    placeholder: "Select type of event",
    descriptionPlaceholder: "Add short description",
  },
  buttons: { candidate: "Add candidate", description: "Add description" },
  recurrenceChanged: { title: "Edit a regular event", buttons: { cancel: "Cancel", submit: "Submit" } },
  validation: {
    title: { required: "Title is required field", max: "Title must be less 190 characters" },
    start: {
      valid: "Start date invalid",
      required: "Start date is required field",
      order: "Start date must be less then end date",
    },
    end: {
      valid: "End date invalid",
      required: "End date is required field",
      order: "End date must be greater then start date",
    },
    members: { required: "The event must contain at least one employee" },
    timezone: { required: "Timezone is required field" },
    typeId: { required: "Type event is required field" },
    recurrenceFrequency: { required: "Recurrence frequency is required field" },
    recurrenceEndType: { required: "Recurrence end type is required field" },
    recurrenceEndDate: { valid: "End date invalid", required: "End date is required field" },
    recurrenceEndCount: {
      required: "Recurrence end count is required field",
      integer: "Only integers are allowed in the Number of repetitions field.",
    },
    recurrenceCustomMetric: { required: "Recurrence custom metric is required field" },
    recurrenceCustomInterval: { required: "Recurrence interval is required field" },
    recurrenceCustomWeekday: { required: "Recurrence custom weekday is required field" },
    recurrenceCustomMonth: { required: "Recurrence custom month is required field" },
    meetLink: { max: "Meet link must be less 190 characters", url: "Link must be a valid URL" },
    description: { max: "Description must not be more than 5000 characters" },
  },
};

/** External calendar and video meeting of an event. */
export const creationVariantFields = {
  account: { button: "Add calendar account", label: "Calendar account" },
  meeting: { button: "Add video meeting" },
  meetType: { custom: { label: "Add custom link" }, google_meet: { label: "Add Google Meet video conferencing" } },
  meetLink: { label: "Meeting link", placeholder: "Add meeting link" },
  meetLinkMenu: { open: "Open meet link in new tab", copy: "Copy", delete: "Delete", copied: "Meet link copied" },
};

/**
 * The labels name nested scopes: picked on the third of five occurrences, they read as one, three
 * and five events. validation.required is the message for submitting with none picked.
 */
export const manageRecurrenceEvent = {
  label: { thisEvent: "This event", thisAndFollowing: "This and following events", all: "All events" },
  validation: { required: "Variant is a required field" },
};

/**
 * Wording for the details view and its delete step. recurrenceChanged is a plain string here,
 * while eventForm.recurrenceChanged is an object with a title and buttons, so the two paths cannot
 * be swapped.
 */
export const eventInfo = {
  openModalTitle: { recurrenceChanged: "Delete a regular event" },
  tooltip: {
    edit: "Edit",
    delete: "Delete",
    employees: "Employees",
    candidate: "Candidate",
    meetLink: "Meet link",
    description: "Description",
    author: "Author",
    copy: "Copy",
  },
  badge: { google: "Google event" },
  buttons: { meeting: "go to meeting", cancel: "cancel", delete: "delete", close: "Close", submit: "Submit" },
  deletion: "Are you sure you want to delete this event?",
  gone: "This event is no longer there",
};

/**
 * button uses the same plural keys as filters.view in calendar.ts, so a kind such as absents has
 * one spelling in both places. empty stands for a day without entries.
 */
export const eventList = {
  button: {
    events: "Navigate to Events",
    birthdays: "Navigate to  Birthdays",
    anniversaries: "Navigate to  Works History",
    holidays: "Navigate to Celebrations",
    absents: "Navigate to Leave Policies",
  },
  empty: "Nothing is planned for this day",
};

/** The letter for a candidate who enters a step. */
export const mail = {
  automationsApply: {
    title: "Automation",
    button: { apply: "Apply", cancel: "Don`t apply" },
    alert: {
      main: "A letter will be sent to the candidate {{name}} at {{mail}}",
      error: "Automatic letter sending is not possible, the candidate does not have an email address",
      incomplete: "Automatic letter sending is not possible, the automation has no template or no account to send from",
    },
    fieldLabel: { theme: "Theme" },
    tooltip: { changed: "Preview: changed" },
    validation: {
      theme: { required: "Theme is required field", max: "Theme must be less {{value}} characters" },
      messageAccountId: { required: "Account is required field" },
      templateId: { required: "Template is required field" },
    },
  },
};

/**
 * tooltip is the wording for an event without a description, and recurrenceTooltip marks a
 * repeating one; they are separate keys, so either can change without the other.
 */
export const infoBox = { title: "Events", recurrenceTooltip: "Regular event", tooltip: "No description" };
