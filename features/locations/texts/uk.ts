/**
 * Provides the Ukrainian strings for offices, grouped by where they appear: components for fields
 * and boxes, pages for whole screens, module for notifications, rolesBlock for permissions. The
 * last pairs a short label in primary with an explanation in secondary. Both follow the path
 * locations.module, then self or other, then read or write, which mirrors permission names such as
 * locations.module.other.write. Moving one of these keys therefore means the same move in both
 * branches and in the other two languages. The name of the office replaces {{message}} inside the
 * quotation marks and is not inflected.
 */
export default {
  components: {
    singleSelectField: { label: "Офіс", dialogTitle: "Виберіть офіс", placeholder: "Виберіть офіс" },
    multiSelectField: { label: "Офіси", placeholder: "Виберіть офіси", noOffice: "Без офісу" },
    form: {
      fieldLabel: { country: "Країна", city: "Місто", postalCode: "Поштовий індекс", address: "Адреса" },
    },
    forms: {
      validation: {
        name: { max: "Назва не може бути довшою за 190 символів" },
        country: { required: "Виберіть країну" },
        city: { max: "Назва міста не може бути довшою за 190 символів" },
        postalCode: { max: "Поштовий індекс не може бути довшим за 12 символів" },
        address: { max: "Адреса не може бути довшою за 190 символів" },
      },
    },
    mainInfoBox: {
      sectionTitle: "Основна інформація",
      iconTooltip: { address: "Адреса", country: "Країна", city: "Місто", postalCode: "Поштовий індекс" },
    },
    filters: { inputLabel: { city: "Місто" }, placeholder: { city: "Будь-яке місто" } },
    simpleListBox: { title: { locations: "Офіси" } },
  },
  pages: {
    list: {
      pageTitle: { locations: "Офіси" },
      columnTitle: {
        name: "Назва",
        country: "Країна",
        city: "Місто",
        users: "Співробітники",
        address: "Адреса",
      },
      inputPlaceholder: { search: "Пошук офісів" },
      tooltip: { toggleFilter: "Фільтр", reloadList: "Оновити список офісів", addLocation: "Додати офіс" },
    },
    create: { title: { addLocation: "Додати офіс" }, buttons: { backToLocations: "Назад до офісів" } },
    info: { goBackButtonTitle: "Назад до офісів" },
  },
  module: {
    notification: {
      create: { message: "Офіс «{{message}}» створено" },
      update: { message: "Офіс «{{message}}» оновлено" },
      delete: { message: "Офіс «{{message}}» видалено" },
    },
  },
  navMenu: { locations: "Офіси" },
  rolesBlock: {
    title: "Офіси",
    primary: {
      locations: {
        module: {
          self: { read: "Офіси: перегляд свого", write: "Офіси: створення, редагування" },
          other: { read: "Офіси: перегляд інших", write: "Офіси: створення, редагування інших" },
        },
      },
    },
    secondary: {
      locations: {
        module: {
          self: { read: "Доступ до сторінки «Офіси» та інформації про свій офіс.", write: "Можливість створювати й редагувати всі офіси." },
          other: { read: "Можливість переглядати всі офіси.", write: "Можливість створювати, редагувати й видаляти всі офіси." },
        },
      },
    },
  },
  helmet: "Офіси",
};
