/**
 * English texts for working with demo data: the dialogs, the settings block, the menu item and the
 * tab. The keys `demo`, `disclaimer` and `processing` under `modals` equal the values of
 * `SystemModal` in the store, one for each step of the dialog. In `welcome`, the numbered tags
 * `<0>` and `</0>` mark the words that react-i18next can wrap in an element, so a rewording has to
 * keep the pair and its number. Several texts warn about losing data: applying demo data costs all
 * current data, and deleting it also removes the profiles of invited colleagues.
 */
export default {
  modals: {
    demo: {
      title: "Welcome to Vorkan!",
      welcome: "You’ve just created your <0>Vorkan</0> workspace — let’s get started!",
      exploreQuestion: "Would you like to explore the system with demo data?",
      exploreDescription: "We’ll instantly add candidates, employees, processes, and more, so that you can see how everything works.",
      cleanSlateOption: "Or you can start with a clean slate and build everything from scratch.",
      buttons: { cancel: "Start Empty", submit: "Start with Demo Data" },
    },
    disclaimer: {
      title: "Attention",
      startMessage: "You are about to start using the system with demo data.",
      featuresDescription: "You can try everything: create job openings, manage candidates, assign processes and invite teammates.",
      alert: "Whatever you create or change in the demo mode is removed when you end it.",
      buttons: { cancel: "Cancel", confirm: "Confirm" },
    },
    processing: {
      title: "Processing Demo Data",
      description: "We are preparing the demo data of your Vorkan workspace.",
      time: "This may take a few minutes — please wait.",
      alert: "The system is unavailable until this is done.",
    },
    delete: {
      title: "Delete demo data",
      startMessage: "All existing data, including candidates, employees, processes, and settings, will be deleted.",
      featuresDescription: "If you invite colleagues to the system, their profiles will also be deleted.",
    },
  },
  components: {
    settings: {
      demo: {
        title: "Would you like to explore the system with demo data?",
        description: "We’ll add candidates, employees, processes, and more, so that you can see how everything works.",
        alert: "Using demo data will result in the loss of all current data in the system.",
        buttons: { start: "Apply demo data" },
      },
    },
    toolItem: { title: "Delete demo data" },
  },
  pages: { info: { tab: { label: { demoData: "Demo data" } } } },
};
