/**
 * Holds the Russian strings for offices, which the feature's texts loader imports when the
 * language code is "ru". The key tree has to match the English and Ukrainian ones, because the
 * components ask for the same paths whatever the language. In the notifications the verb agrees
 * with the word «Офис» and not with the inserted name, so any name fits: with "Центр" the update
 * message reads Офис «Центр» обновлен. The limits of 190 and 12 characters are written out in the
 * sentences, so they have to be kept in step by hand with the validation they describe.
 */
export default {
  components: {
    singleSelectField: { label: "Офис", dialogTitle: "Выберите офис", placeholder: "Выберите офис" },
    multiSelectField: { label: "Офисы", placeholder: "Выберите офисы", noOffice: "Без офиса" },
    form: {
      fieldLabel: { country: "Страна", city: "Город", postalCode: "Почтовый индекс", address: "Адрес" },
    },
    forms: {
      validation: {
        name: { max: "Название не может быть длиннее 190 символов" },
        country: { required: "Выберите страну" },
        city: { max: "Название города не может быть длиннее 190 символов" },
        postalCode: { max: "Почтовый индекс не может быть длиннее 12 символов" },
        address: { max: "Адрес не может быть длиннее 190 символов" },
      },
    },
    mainInfoBox: {
      sectionTitle: "Основная информация",
      iconTooltip: { address: "Адрес", country: "Страна", city: "Город", postalCode: "Почтовый индекс" },
    },
    filters: { inputLabel: { city: "Город" }, placeholder: { city: "Любой город" } },
    simpleListBox: { title: { locations: "Офисы" } },
  },
  pages: {
    list: {
      pageTitle: { locations: "Офисы" },
      columnTitle: {
        name: "Название",
        country: "Страна",
        city: "Город",
        users: "Сотрудники",
        address: "Адрес",
      },
      inputPlaceholder: { search: "Поиск офисов" },
      tooltip: { toggleFilter: "Фильтр", reloadList: "Обновить список офисов", addLocation: "Добавить офис" },
    },
    create: { title: { addLocation: "Добавить офис" }, buttons: { backToLocations: "Назад к офисам" } },
    info: { goBackButtonTitle: "Назад к офисам" },
  },
  module: {
    notification: {
      create: { message: "Офис «{{message}}» создан" },
      update: { message: "Офис «{{message}}» обновлен" },
      delete: { message: "Офис «{{message}}» удален" },
    },
  },
  navMenu: { locations: "Офисы" },
  rolesBlock: {
    title: "Офисы",
    primary: {
      locations: {
        module: {
          self: { read: "Офисы: просмотр своего", write: "Офисы: создание, редактирование" },
          other: { read: "Офисы: просмотр других", write: "Офисы: создание, редактирование других" },
        },
      },
    },
    secondary: {
      locations: {
        module: {
          self: {
            read: "Доступ к странице «Офисы» и информации о своем офисе.",
            write: "Возможность создавать и редактировать все офисы.",
          },
          other: { read: "Возможность просматривать все офисы.", write: "Возможность создавать, редактировать и удалять все офисы." },
        },
      },
    },
  },
  helmet: "Офисы",
};
