/**
 * Holds the English texts of the drafts feature. Two groups of keys come from data: the list
 * tooltips are looked up by draft mode, and the subheaders by the section path that the list page
 * derives from a draft's type. A section whose forms can be drafted therefore needs a subheader
 * here and in the other languages. Paths such as "leave/policies" are flat keys, since "leave" is
 * itself a text and cannot hold nested ones. Question collections use the section's spelling, not
 * that of the draft type. Some headings repeat, such as "Forms" for both forms and surveys, yet
 * their groups stay separate.
 */
export default {
  navMenu: {
    drafts: "Drafts",
  },
  helmet: "Drafts",
  notification: {
    full: {
      title: "Draft kept only for now",
      message: "This browser has no room left to keep drafts. Yours is lost when you close or reload the page.",
    },
    left: {
      title: "Draft not saved",
      message: "You have signed out in another tab, so nothing can be saved here. Copy what you need and reload the page.",
    },
  },
  components: {
    saveButton: {
      buttonLabel: {
        saveDraft: "Save draft",
      },
      tooltip: {
        saveValuesToDraft: "Save form values to draft",
      },
    },
    indicator: {
      tooltip: {
        removeDraft: "Document loaded from drafts. Click to delete the draft and display the original data.",
      },
    },
  },
  pages: {
    list: {
      pageTitle: {
        drafts: "Drafts",
      },
      inputPlaceholder: {
        search: "Search drafts",
      },
      actionsMenuItem: {
        edit: "Edit",
        delete: "Delete",
      },
      returnToTitle: "Back to drafts",
      tooltip: {
        create: "Create an entry",
        edit: "Editing an existing entry",
        copy: "Create an entry by copy",
      },
      subheader: {
        users: "Employees",
        candidates: "Candidates",
        vacancies: "Vacancies",
        steps: "Steps",
        knowledge: "Knowledge",
        platforms: "Platforms",
        groups: "Groups",
        positions: "Positions",
        levels: "Levels",
        holidays: "Holidays",
        timetables: "Timetables",
        locations: "Locations",
        departments: "Departments",
        genders: "Genders",
        employments: "Employment types",
        "leave/policies": "Policies",
        "leave/types": "Types",
        leave: "Requests",
        processes: "Processes",
        forms: "Forms",
        "forms/evaluations": "Evaluations",
        tests: "Tests",
        "tests/questions": "Test questions",
        "tests/question-collections": "Question collections",
        inventory: "Inventories",
        "inventory/types": "Inventory types",
        tags: "Tags",
        fields: "Fields",
        skills: "Skills",
        templates: "Letter templates",
        roles: "Roles",
        "events-types": "Event types",
        "analytics/reports": "Reports",
        "analytics/schemas": "Schemas",
        posts: "News wall",
        "dashboard/panel": "Panel",
        surveys: "Forms",
        quizzes: "Tests",
        "quizzes/questions": "Test questions",
        "analytics/views": "Views",
        dismissals: "Dismissal reasons",
      },
    },
  },
};
