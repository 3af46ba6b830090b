/**
 * Gives the English strings for offices, which keys and code call locations. Some keys are put
 * together at run time, so a search for the full path does not find their use: the form joins
 * components.form.fieldLabel with a field name such as city, and the info box adds
 * iconTooltip.address to components.mainInfoBox. A new field built that way needs an entry under
 * exactly its own name. The noOffice text names the extra first option of the multi-select, which
 * stands for records without an office. Role texts are nested by self and other, as the permission
 * names are.
 */
export default {
  components: {
    singleSelectField: { label: "Office", dialogTitle: "Select office", placeholder: "Select office" },
    multiSelectField: { label: "Offices", placeholder: "Select offices", noOffice: "No office" },
    form: {
      fieldLabel: { country: "Country", city: "City", postalCode: "Postal Code", address: "Address" },
    },
    forms: {
      validation: {
        name: { max: "Name must be at most 190 characters" },
        country: { required: "Country is required field" },
        city: { max: "City must be less 190 characters" },
        postalCode: { max: "Postal code must not be more than 12 characters" },
        address: { max: "Address must be at most 190 characters" },
      },
    },
    mainInfoBox: {
      sectionTitle: "Main information",
      iconTooltip: { address: "Address", country: "Country", city: "City", postalCode: "Postal Code" },
    },
    filters: { inputLabel: { city: "City" }, placeholder: { city: "Any city" } },
    simpleListBox: { title: { locations: "Offices" } },
  },
  pages: {
    list: {
      pageTitle: { locations: "Offices" },
      columnTitle: {
        name: "Name",
        country: "Country",
        city: "City",
        users: "Employees",
        address: "Address",
      },
      inputPlaceholder: { search: "Search" },
      tooltip: { toggleFilter: "Toggle filter", reloadList: "Reload office list", addLocation: "Add office" },
    },
    create: { title: { addLocation: "Add office" }, buttons: { backToLocations: "Back to offices" } },
    info: { goBackButtonTitle: "Back to offices" },
  },
  module: {
    notification: {
      create: { message: "The office '{{message}}' is successfully created" },
      update: { message: "The office '{{message}}' is successfully updated" },
      delete: { message: "The office '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { locations: "Offices" },
  rolesBlock: {
    title: "Offices",
    primary: {
      locations: {
        module: {
          self: { read: "Offices, view self", write: "Offices, create / edit" },
          other: { read: "Offices, view other", write: "Offices, create / edit other" },
        },
      },
    },
    secondary: {
      locations: {
        module: {
          self: { read: "Access to the Offices page and information about your office.", write: "Ability to create, edit all offices." },
          other: { read: "Ability to view all offices.", write: "Ability to create, edit, delete all offices." },
        },
      },
    },
  },
  helmet: "Offices",
};
