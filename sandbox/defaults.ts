/**
 * What a build for practice says where a platform's own names something: pages of the sandbox, and mailboxes that nobody
 * reads. Read by the app as well: no imports here.
 */
export const practiceSettings = {
  VITE_SIGNING_KEY: 'k3VbT9xQm2LrYp7WdZs5NfHc8JgUa4EoRi6XtKqBvM=',
  VITE_SUPPORT_EMAIL: 'support@example.com',
  VITE_BANK_SERVICE_MAIL: 'service@bank.example',
  VITE_BANK_COMPLAINTS_MAIL: 'complaints@bank.example',
  VITE_BANK_BUSINESS_MAIL: 'business@bank.example',
  VITE_BANK_DOCUMENTS_MAIL: 'documents@bank.example',
  VITE_COMMUNITY: '/pages/community.html',
  VITE_API_OVERVIEW: '/pages/developers.html',
  VITE_APP_STORE: '/pages/store.html?get=app-store',
  VITE_GOOGLE_PLAY: '/pages/store.html?get=google-play',
  VITE_ANDROID_PACKAGE: '/files/releases/zelvora-17.apk',
  VITE_IOS_PROFILE: '/pages/store.html?get=profile',
}
