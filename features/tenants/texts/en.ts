export default {
  modals: {
    demoData: {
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
  module: { notification: { error: { title: "Error" }, validation: { title: "Validation Error" } } },
};
