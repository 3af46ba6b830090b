/**
 * Russian section titles and icon tooltips for the boxes with a candidate's details; ru.ts spreads
 * them, so each box name becomes a key under components.
 */
export const boxes = {
  mainInfoBox: {
    sectionTitle: "Основная информация",
    iconTooltip: { email: "Электронная почта", birthDate: "Дата рождения", gender: "Пол", phone: "Телефон", status: "Статус" },
  },
  addressInfoBox: {
    sectionTitle: "Адрес",
    iconTooltip: { country: "Страна", city: "Город", address: "Адрес", postalCode: "Почтовый индекс" },
  },
  candidateAssociatedUserBox: { title: "Связанный сотрудник" },
  recruiters: { title: "Рекрутеры" },
};
