/**
 * Ukrainian section titles and icon tooltips for the boxes with a candidate's details; uk.ts
 * spreads them, so each box name becomes a key under components.
 */
export const boxes = {
  mainInfoBox: {
    sectionTitle: "Основна інформація",
    iconTooltip: { email: "Електронна пошта", birthDate: "Дата народження", gender: "Стать", phone: "Телефон", status: "Статус" },
  },
  addressInfoBox: {
    sectionTitle: "Адреса",
    iconTooltip: { country: "Країна", city: "Місто", address: "Адреса", postalCode: "Поштовий індекс" },
  },
  candidateAssociatedUserBox: { title: "Пов’язаний співробітник" },
  recruiters: { title: "Рекрутери" },
};
