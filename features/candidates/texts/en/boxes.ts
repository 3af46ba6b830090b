/** Texts of the candidate's page besides hirings. */
export const boxes = {
  mainInfoBox: {
    sectionTitle: "Main information",
    iconTooltip: { email: "Email", birthDate: "Birth date", gender: "Gender", phone: "Phone", status: "Status" },
  },
  addressInfoBox: {
    sectionTitle: "Address",
    iconTooltip: { country: "Country", city: "City", address: "Address", postalCode: "Postal code" },
  },
  candidateAssociatedUserBox: { title: "Associated employee" },
  recruiters: { title: "Recruiters" },
};
