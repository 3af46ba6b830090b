export default {
  navMenu: { files: "Файлы" },
  helmet: "Файлы",
  components: {
    image: { avatar: "Аватар" },
    avatar: {
      upload: "Загрузить аватар",
      change: "Изменить аватар",
      zoom: "Масштаб",
      buttons: { cancel: "Отменить", update: "Выбрать другой", submit: "Сохранить", remove: "Удалить аватар" },
      remove: {
        title: "Удалить аватар?",
        message: "Вы уверены, что хотите удалить это изображение? Это действие нельзя отменить.",
        confirm: "Удалить",
      },
    },
    uploadField: {
      dropFiles: "Перетащите файлы сюда",
      savedLater: "Сохранится, как только загрузятся все файлы",
      button: { selectFiles: "Выбрать файлы" },
      infoText: {
        noFiles: {
          candidates: "У этого кандидата пока нет файлов. Вы можете добавить их вручную",
          users: "У этого сотрудника пока нет файлов. Вы можете добавить их вручную",
        },
      },
    },
    filesCard: { name: "Название файла", tooltip: { save: "Сохранить файл" } },
    actionMenu: {
      title: {
        view: "Просмотреть",
        info: "Информация",
        download: "Скачать",
        restore: "Восстановить",
        moveToTrash: "Переместить в корзину",
        delete: "Удалить",
      },
      message: { moveToTrash: "Вы уверены, что хотите переместить этот файл в корзину?" },
    },
    listViewActionMenu: {
      title: { view: "Просмотреть", info: "Информация", edit: "Редактировать", download: "Скачать", delete: "Удалить" },
    },
    itemTile: { updatedAt: "Обновлено:" },
    listViewBox: { title: "Файлы", buttons: { showFullList: "Показать весь список" } },
    infoModal: { name: "Название: {{name}}", size: "Размер: {{size}}", format: "Формат: {{format}}", createdBy: "Владелец: {{createdBy}}" },
  },
  pages: { user: { title: "Файлы", back: "Назад к {{name}}", reload: "Обновить список файлов сотрудника" } },
  modals: {
    info: { title: "Информация о файле" },
    directory: {
      title: { add: "Добавить папку", edit: "Переименовать папку" },
      buttons: { cancel: "Отменить", submit: "Сохранить" },
      inputTextField: { label: "Название" },
      validation: { name: { required: "Название обязательно", max: "Название должно содержать до 190 символов" } },
    },
  },
  rolesBlock: {
    title: "Файлы",
    primary: {
      files: {
        module: { read: "Файлы, просмотр", write: "Файлы, создание, удаление" },
        information: { other: { download: "Файлы, скачивание" } },
      },
    },
    secondary: {
      files: {
        module: {
          read: "Доступ к странице файлов и информации о файлах.",
          write: "Возможность создавать и удалять файлы на странице файлов.",
        },
        information: { other: { download: "Возможность скачивать файлы со страницы файлов." } },
      },
    },
  },
  module: {
    notification: {
      delete: { title: "Удалено", message: "Файл удален" },
      moveToTrash: { title: "Перемещено в корзину", message: "Файл перемещен в корзину" },
      restore: { title: "Восстановлено", message: "Файл восстановлен" },
      create: { title: "Создано", message: "{{message}}" },
      update: { title: "Обновлено", message: "{{message}}" },
      validation: { title: "Ошибка проверки" },
      error: { title: "Ошибка" },
    },
  },
};
