export interface AppReleaseInfo {
  maxVersion: string
  /** An Android installer, a package of the app's own files, or a store page. */
  downloadUrl: string
  /** The user may not put it off. */
  forceUpdate?: boolean
  /** What the downloaded package must hash to. */
  sha256?: string
}

declare module '@/api/operations' {
  interface Operations {
    /** The newest release of a line. */
    getAppReleaseInfo: { sends: { id: number }; gives: AppReleaseInfo }
    /** The version for iPhones that a store reviews, by its key. */
    iosVersion: { sends: { key: string }; gives: { value?: string } | null }
  }
}
