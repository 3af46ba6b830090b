/**
 * Holds the English texts of the template form, from field labels to validation messages. The tree
 * mirrors the keys that the form code puts together: the schemas and rules look below
 * `validation`, the step editors below `treads`. `max` only builds the sentence about a length
 * limit, so `max("Name")` gives "Name must be less 190 characters"; changing the number here does
 * not change a check.
 */
const max = (what: string) => `${what} must be less 190 characters`;

/**
 * Several keys are completed at run time, so a search for the full key finds no use.
 * `treads.buttons` and `treads.title` need one entry for each step type, because the editor
 * appends the type: a step of type "test" reads `title.test`. The extra entry `title.tread` is the
 * card heading, shown as "Tread-1" for the step at index 0.
 */
export const form = {
  sectionTitle: { mainInfo: "Main information", description: "Description" },
  fieldLabel: { name: "Name", strict: "Execute the process in a strict order", hiddenProcess: "Hidden process" },
  validation: {
    name: { required: "Name is required field", max: max("Name") },
    description: { max: "Description must not be more than 5000 characters" },
    treadsRequired: "Treads is required, add at least 1 tread using button below",
    responsibleRequired: "Responsible employees field is required",
    formRequired: "Form is required field",
    testRequired: "Test is required field",
    tread: {
      name: { required: "Tread name field is required", max: max("Tread name") },
      checklist: {
        name: { required: "Checklist name field is required", max: max("Checklist name") },
        options: { text: { required: "Checklist option field is required", max: max("Checklist option") } },
      },
    },
    responsible: {
      type: { required: "Type is required field" },
      particular: { user: { required: "Employee is required field" } },
    },
    options: { min: "Field must have at least 1 option" },
  },
  treads: {
    alert: "To create a process, add at least 1 tread using button below",
    validation: { required: "Type is required field" },
    buttons: { addTread: "Add tread", text: "Text", form: "Forms", test: "Tests", checklist: "Checklist" },
    title: { tread: "Tread", text: "Text", form: "Type: Forms", test: "Type: Tests", checklist: "Type Checklist" },
    inputField: { label: { name: "Name", selfApproved: "Self approved", description: "Description" } },
    responsible: {
      type: {
        particular: "Particular employee",
        departmentHead: "Head of Department",
        groupHead: "Head of Group",
        supervisor: "Immediate Supervisor",
      },
      alert: {
        default: "Select type",
        departmentHead: "Head of Department",
        groupHead: "Head of Group",
        supervisor: "Immediate Supervisor",
        noResponsible: "Now this item does not have any responsible employees. You can add them or select the Self-approval option.",
      },
      buttons: { addResponsible: "Add responsible" },
      placeholder: { type: "Select type" },
    },
    checklist: {
      inputField: { label: { name: "Checklist name", option: "Option {{place}}" } },
      title: { list: "List" },
    },
  },
};
