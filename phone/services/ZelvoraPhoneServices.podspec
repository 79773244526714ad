Pod::Spec.new do |s|
  s.name = 'ZelvoraPhoneServices'
  s.version = '1.0.0'
  s.summary = 'What the app needs of a phone and no published plug-in gives'
  s.license = { :type => 'Proprietary' }
  s.homepage = 'https://zelvora.example'
  s.author = 'Zelvora'
  s.source = { :path => '.' }
  s.source_files = 'ios/*.swift'
  s.ios.deployment_target = '14.0'
  s.dependency 'Capacitor'
  s.swift_version = '5.1'
end
