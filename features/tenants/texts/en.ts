/**
 * English texts of the tenants pages, forms, notifications and modals. They are looked up by path,
 * so renaming a key breaks its callers: useDemoDataUpdate reads
 * "tenants:modals.demoData.loading.title" as the modal's title while the data is being replaced.
 * Several texts contain strong tags and need a component that renders markup; shown as plain text,
 * the tags would be visible. The length limits of a subdomain, 3 and 15, are written into the
 * messages, so they have to be changed by hand together with the validation. The title and buttons
 * of the onboarding modal come from the "auth" namespace instead.
 */
export default {
  components: {
    form: {
      fieldLabel: { subdomain: "Subdomain" },
      buttonLabel: { cancel: "Cancel", change: "Change", save: "Save" },
      informText: {
        subdomainWarningMsg: "If you change the subdomain, <strong>all your employees will be logged out</strong> and have to log back in!",
        subdomainIsNotValid: "Subdomain is not valid",
        subdomainIsValid: "Subdomain is valid",
        subdomainIsRequired: "Subdomain is required",
        subdomainMinLength: "Subdomain must be longer than or equal to 3 characters",
        subdomainMaxLength: "Subdomain must be shorter than or equal to 15 characters",
        subdomainMustBeLatinos: "The subdomain must be in Latin characters and only in small case",
      },
    },
    demoDataForm: {
      title: "Would you like to explore the system with demo data?",
      description: "We’ll add candidates, employees, processes, and more — so you can see how everything works in action.",
      alert: "Using demo data will result in the <strong>loss of all current data</strong> in the system.",
      buttonLabel: { save: "Apply demo data" },
    },
  },
  pages: { info: { tab: { label: { subdomain: "Subdomain", demoData: "Demo data" } } } },
  module: {
    notification: {
      demoNotApplied: {
        title: "Demo data were not applied",
        message: "Something went wrong. Your data are as they were. Please try again.",
      },
      demoNotDeleted: {
        title: "Demo data were not deleted",
        message: "Something went wrong. The demo data are still there. Please try again.",
      },
      update: { title: "Tenants", message: "Domain updated" },
      validation: { title: "Validation Error" },
    },
  },
  modals: {
    demoData: {
      text: {
        greeting: "You’ve just created your <strong>Vorkan</strong> workspace — let’s get started!",
        question: "<strong>Would you like to explore the system with demo data?</strong>",
        description: "We’ll instantly add candidates, employees, processes, and more — so you can see how everything works in action.",
        alt: "<strong>Or you can start with a clean slate and build everything from scratch.</strong>",
        alert: "You can remove the demo data whenever you like.",
      },
      confirm: {
        title: "Attention",
        message: "You are about to start using the system with demo data.",
        description:
          "This will allow you to fully explore all features of Vorkan: create job openings, manage candidates, assign processes, invite teammates, and more.",
        loss: "Everything entered so far is deleted: people, candidates, files and all other records. Your own account and the company’s name stay.",
        alert: "Everything you create or change while using the demo mode will be completely removed once you decide to end the demo.",
      },
      loading: {
        title: "Processing Demo Data",
        message: "We are performing an operation with demo data in your Vorkan workspace.",
        description: "This may take a few minutes — please wait.",
        alert: "During this process, the system will be temporarily unavailable to ensure the operation completes correctly.",
      },
    },
    deleteDemoData: {
      message: "All existing data will be permanently deleted: candidates, employees, settings, and more.",
      description: "If you have invited colleagues to the system, their profiles will also be removed.",
    },
  },
};
