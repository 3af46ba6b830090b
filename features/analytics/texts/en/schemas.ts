/**
 * Holds the English texts for the forms, pages and notifications of schemas. Many keys are put
 * together at run time, so searching for a full key may find nothing. KindFields maps the format
 * "text" to the label key `report`, whereas mainInfoBox.text is keyed by the stored value "text"
 * itself. `form` has the labels and `forms` the validation messages: for a figure without a
 * category, the rules ask for components.forms.validation.category.required. The alert `error`
 * serves both the box around the sections and the rule for an empty list. {{message}} is a
 * placeholder whose name must be kept.
 */
export const schemas = {
  components: {
    form: {
      sectionTitle: { mainParameters: "Main parameters", description: "Description" },
      fieldLabel: {
        name: "Name",
        entity: "Entity",
        format: "Format",
        period: "Time",
        user: "Employee",
        candidate: "Candidate",
        company: "Company",
        report: "Text Report",
        diagram: "Diagram",
        range: "Period of time",
        specific: "Specific date",
        sections: "Sections",
      },
      confirm: {
        title: "Confirm",
        message: "Are you sure you want to change entity? The operation cannot be undone and clean all sections",
      },
      sectionField: {
        sectionTitle: "Section",
        fieldLabel: { title: "Section title" },
        alert: {
          default: "Sections is required field, add at least 1 section using button below",
          error: "To create a schema, add at least 1 section using button below",
        },
        buttons: { addSection: "Add section", deleteSection: "Delete section" },
        fields: {
          buttons: { addField: "Add field" },
          fieldLabel: { category: "Category", property: "Property", xRange: "Time Step (X-axis)" },
          xRange: { days: "Days", months: "Months", years: "Years" },
        },
      },
    },
    forms: {
      validation: {
        entity: { required: "Type is required field" },
        format: { required: "Format is required field" },
        period: { required: "Time is required field" },
        description: { max: "Description must not be more than 5000 characters" },
        section: { name: { max: "Section name must be less 190 characters" } },
        category: { required: "Category is required field" },
        property: { required: "Property is required field" },
        options: {
          required: { xRange: "Time Step (X-axis) is required field", diagramType: "Chart type is required field" },
        },
      },
    },
    mainInfoBox: {
      sectionTitle: "Main information",
      iconTooltip: { entity: "Entity", period: "Time", format: "Format", timeStep: "Time step" },
      text: {
        entity: { User: "Employee", Candidate: "Candidate", Company: "Company" },
        period: { range: "Period of time", instance: "Specific date" },
        format: { text: "Text Report", diagram: "Diagram" },
        timeStep: { days: "Days", months: "Months", years: "Years" },
      },
    },
    singleSelectField: { label: "Schema", placeholder: "Select schema", dialogTitle: "Select schema" },
    multiSelectField: { label: "Schemas", placeholder: "Select schemas" },
    categories: { singleSelectField: { label: "Category", placeholder: "Select category", dialogTitle: "Select category" } },
    properties: { singleSelectField: { label: "Property", placeholder: "Select property", dialogTitle: "Select property" } },
  },
  pages: {
    list: {
      pageTitle: { schemas: "Schemas" },
      columnTitle: { name: "Name" },
      inputPlaceholder: { search: "Search schemas" },
      tooltip: { reloadList: "Reload schemas list", addSchema: "Create schema" },
    },
    info: { goBackButtonTitle: "Back to schemas" },
    create: { title: { addSchema: "Create schema" }, buttons: { backToSchemas: "Back to schemas" } },
    edit: { buttons: { backToSchemas: "Back to schema(s)" } },
  },
  module: {
    notification: {
      create: { title: "Created", message: "The schema '{{message}}' is successfully created" },
      update: { title: "Updated", message: "The schema '{{message}}' is successfully updated" },
      delete: { title: "Deleted", message: "The schema '{{message}}' is successfully deleted" },
    },
  },
};
