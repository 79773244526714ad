declare module 'virtual:answers' {
  export const answers: import('@/api/shapes').Shapes['answers']
  export const records: import('@/api/shapes').Shapes['records']
}
